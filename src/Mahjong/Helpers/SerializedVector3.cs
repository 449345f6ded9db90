namespace Mahjong;

/// <summary>Equal only to itself, whatever the numbers.</summary>
public sealed class SerializedVector3
{
    public float x;
    public float y;
    public float z;

    public SerializedVector3()
    {
    }

    public SerializedVector3(float x, float y, float z)
    {
        this.x = x;
        this.y = y;
        this.z = z;
    }
}
