/*
 * Checks the base class of the library's modules: creation as a single instance, the meaning of
 * each status, and who may change it. Sample is the smallest possible module; it counts its
 * creations and can switch to keeping its own status. A test creates it inside a running TestGame,
 * since the module lives on an object in the scene.
 */
using Ostrel;

namespace OstrelTests;

public class ModuleTests
{
    private sealed class Sample : Module<Sample>
    {
        public int Creations { get; private set; }
        public bool KeepsOwnStatus { get; set; }
        public override bool UseInternalStatus => KeepsOwnStatus;

        protected override void OnInstanceCreated() => Creations++;
    }

    [Fact]
    public void A_module_is_made_once_under_a_name_of_its_own()
    {
        using var game = new TestGame();
        // Reading Instance does not create the module; only CreateInstance does, and a second call
        // returns the same one.
        Assert.Null(Sample.Instance);
        var module = Sample.CreateInstance();
        Assert.Same(module, Sample.CreateInstance());
        Assert.Equal(1, module.Creations);
        Assert.Equal("Ostrel - Sample", Assert.Single(game.Game.Scenes.Roots).Name);
    }

    /// <summary>
    /// Error and Disabled count as finished though not ready, so a failed module does not hold up a
    /// wait for the end. Only WaitingInitialization allows a start, which keeps a running module
    /// from being started twice.
    /// </summary>
    [Theory]
    [InlineData(ModuleStatus.WaitingInitialization, false, false, true)]
    [InlineData(ModuleStatus.Initializing, false, false, false)]
    [InlineData(ModuleStatus.Ready, true, true, false)]
    [InlineData(ModuleStatus.Error, false, true, false)]
    [InlineData(ModuleStatus.Warning, true, true, false)]
    [InlineData(ModuleStatus.Disabled, false, true, false)]
    public void A_status_says_what_a_module_can_do(ModuleStatus status, bool isReady, bool hasFinished, bool canStart)
    {
        using var game = new TestGame();
        var module = Sample.CreateInstance();
        module.SetStatusFromOutside(status);
        Assert.Equal((isReady, hasFinished, canStart),
            (module.Ready, module.InitializationFinished, module.CanStartInitializeProcess));
        // This check is stricter than Ready: a module with the status Warning is ready, but is
        // still refused here.
        var refusal = Record.Exception(module.AssertReadyStatus);
        Assert.Equal(status == ModuleStatus.Ready ? null : $"{typeof(Sample)}: isn't initialized!", refusal?.Message);
    }

    [Fact]
    public void A_module_that_keeps_its_own_status_refuses_another()
    {
        using var game = new TestGame();
        var module = Sample.CreateInstance();
        module.KeepsOwnStatus = true;
        var error = Assert.Throws<Exception>(() => module.SetStatusFromOutside(ModuleStatus.Ready));
        Assert.Equal("Cannot do SetStatusFromOutside. Module Sample uses UseInternal Status", error.Message);
        // The refusal must leave the status untouched, so it still has its initial value.
        Assert.Equal(ModuleStatus.WaitingInitialization, module.Status);
    }

    /// <summary>
    /// Warning is wrapped in a colour tag, while Disabled comes back as its plain name.
    /// </summary>
    [Fact]
    public void Developers_see_a_status_in_its_colour() => Assert.Equal(
        ("<color=#FFFF62FF>Warning</color>", "Disabled"),
        (ModuleStatus.Warning.ToStringColored(), ModuleStatus.Disabled.ToStringColored()));
}
