/*
 * Checks that a support desk whose template throws passes the exception on and stays unusable: no
 * contact form opens, and a rating message raised afterwards creates no request.
 */
using Ostrel;
using Phone;

namespace OstrelTests;

public class ZenDeskManagerTests
{
    [Fact]
    public void A_support_desk_that_cannot_be_built_does_not_pass_for_one()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        var desk = ZenDeskManager.Instance;
        Assert.False(desk.OpenContactForm());
        desk.Template = () => throw new IOException();
        Assert.Throws<IOException>(desk.Initialise);
        Assert.False(desk.OpenContactForm());

        MediatorLocator.Resolve<ICoreEvent>()!.Raise(new ZendeskSendAppRatingMessageEvent("Nobody is there"));
        game.Run(0.5);
        Assert.Empty(Device.Current.Calls.Named(nameof(SupportService.CreateRequest)));
    }
}
