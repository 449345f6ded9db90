/*
 * Checks what reaches the phone when a text, picture or link is shared through a single network,
 * and which callback hears the answer. The constructor registers a NativeSharing implementation
 * once the game field exists, and the tests then reach the networks through the static
 * NativeSharing. A share opens a ShareSheet on the simulated device; sending or closing it,
 * followed by frames, brings the answer.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class NativeSharingTests : IDisposable
{
    private readonly TestGame game = new();

    public NativeSharingTests() =>
        ServiceLocator<INativeSharing>.Instance = NativeSharingFactory.CreateImplementation();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_network_gets_what_it_can_take()
    {
        NativeSharing.WhatsApp!.ShareMessage("text", Fail, Fail, Fail);
        Assert.Equal("WhatsAppSharing.shareMessage text", Send());
        NativeSharing.Messenger!.ShareMessage("text");
        Assert.Equal("MessengerSharing.shareMessage text", Send());
        // An empty text is left out of the call altogether; passed on, it would leave a trailing
        // space in the compared string.
        NativeSharing.Twitter!.ShareImage("picture.png", "");
        Assert.Equal("TwitterSharing.shareImage picture.png", Send());
        NativeSharing.Twitter.ShareImage("picture.png", "text");
        Assert.Equal("TwitterSharing.shareImage picture.png text", Send());
        // Instagram takes the picture only, so the text is dropped without an error.
        NativeSharing.Instagram!.ShareImage("picture.png", "text");
        Assert.Equal("InstagramSharing.shareImage picture.png", Send());
        Assert.Throws<NotImplementedException>(() => NativeSharing.WhatsApp.ShareImage("picture.png"));

        static void Fail() => throw new InvalidOperationException("These networks never answer");
    }

    [Theory]
    [InlineData(ShareResult.Shared, "simulated-post")]
    [InlineData(ShareResult.NotShared, "cancelled")]
    [InlineData(ShareResult.Error, "Facebook does not take this")]
    public void One_network_answers(ShareResult result, string expected)
    {
        // The result must be set before the sheet is sent, as it decides which one of the three
        // callbacks is heard.
        Device.Current.Settings.Sharing.Result = result;
        var heard = new List<string>();
        NativeSharing.Facebook!.ShareImage(new PixelPicture(2, 2), heard.Add, () => heard.Add("cancelled"), heard.Add);
        Assert.Equal(2, ((ShareSheet)Device.Current.Screen.Top!).Content.Picture!.Size.X);
        Send();
        game.Frame();
        Assert.Equal([expected], heard);

        NativeSharing.Facebook.ShareLink("link", onCancel: () => heard.Add("closed"));
        // Closing the sheet counts as cancelling in all three rows, even where the result is set
        // to Shared.
        Device.Current.Screen.Top!.Close();
        game.RunUntil(() => heard.Count == 2);
        Assert.Equal("closed", heard[1]);
    }

    /// <summary>Lets the player send what is shown, and returns what the phone has been asked.</summary>
    private string Send()
    {
        // The call is looked up before the sheet is sent, while it is still the latest one to a
        // sharing service. Its first argument is left out of the returned text.
        var call = Device.Current.Calls.All.Last(call => call.Service.StartsWith("com.hollin.android.nativesharing"));
        ((ShareSheet)Device.Current.Screen.Top!).Send();
        game.Frame();
        return $"{call.Service.Split('.')[^1]}.{call.Name} {string.Join(' ', call.Arguments.Skip(1))}";
    }
}
