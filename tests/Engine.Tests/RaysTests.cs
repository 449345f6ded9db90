using System.Numerics;
using Engine;

namespace EngineTests;

public class RaysTests
{
    [Fact]
    public void Angles_turn_about_x_then_y_and_come_back()
    {
        var straightAhead = Vector3.Transform(-Vector3.UnitZ, Angles.ToRotation(new Vector3(4.3f, 2.4f, 0)));
        Assert.True(Vector3.Distance(new Vector3(-0.042f, 0.075f, -0.996f), straightAhead) < 0.001f);

        var angles = new Vector3(10, -70, 35);
        Assert.True(Vector3.Distance(angles, Angles.FromRotation(Angles.ToRotation(angles))) < 0.001f);
    }
}
