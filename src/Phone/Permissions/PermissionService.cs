using Engine;
using Kit;

namespace Phone;

/// <summary>Asks the player for what apps may do only with his consent, and remembers his answers.</summary>
public sealed class PermissionService
{
    public const string PostNotifications = "android.permission.POST_NOTIFICATIONS";

    /// <summary>Older platforms let an app send notifications until the player switches them off.</summary>
    public const int FirstLevelThatAsks = 33;

    private const string FileName = "permissions";

    private static readonly AppValue<PermissionService> Running = new(() => new PermissionService());

    private readonly Dictionary<string, PermissionAnswer> answers =
        Device.Current.Storage.Read<Dictionary<string, PermissionAnswer>>(FileName);

    public static PermissionService Instance => Running.Value;

    public bool IsGranted(string permission) => Find(permission) == PermissionAnswer.Granted;

    /// <summary>Asks the player, unless he has answered for good.</summary>
    /// <param name="permission">Its full name.</param>
    /// <param name="answered">Hears the answer, on the phone's thread.</param>
    public void Ask(string permission, Action<PermissionAnswer> answered)
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(PermissionService), nameof(Ask), permission);
        if (Find(permission) is PermissionAnswer.Granted or PermissionAnswer.DeniedForGood)
        {
            Tell(Find(permission)!.Value);
        }
        else if (phone.Settings.Permissions.Answer is { } answer)
        {
            Take(answer);
        }
        else
        {
            phone.Screen.Show(new PhoneQuestion(choice => Take(choice switch
            {
                true => PermissionAnswer.Granted,
                false => PermissionAnswer.Denied,
                null => PermissionAnswer.Dismissed,
            }))
            {
                Text = Words.Get("ma_phone_notification_question", Game.Current.App.ProductName),
                YesText = Words.Get("ma_phone_allow"),
                NoText = Words.Get("ma_phone_dont_allow"),
            });
        }

        void Take(PermissionAnswer answer)
        {
            if (answer == PermissionAnswer.Dismissed)
            {
                Tell(PermissionAnswer.DeniedForGood);
                return;
            }
            Set(permission, answer);
            Tell(answer);
        }

        void Tell(PermissionAnswer answer) => phone.Thread.Post(() => answered(answer));
    }

    /// <summary>Answers for the player.</summary>
    public void Set(string permission, PermissionAnswer answer)
    {
        answers[permission] = answer;
        Device.Current.Storage.Write(FileName, answers);
    }

    /// <summary>The player's answer; none before he has given one.</summary>
    internal PermissionAnswer? Find(string permission) =>
        answers.TryGetValue(permission, out var answer) ? answer : null;
}
