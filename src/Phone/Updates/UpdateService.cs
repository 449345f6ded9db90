using Engine;
using Kit;

namespace Phone;

/// <summary>
/// Updates the app from the store, with the player's consent: while he plays on, or at once. The version that runs
/// stays the same, but the phone takes it for the new one.
/// </summary>
public sealed class UpdateService
{
    private const string FileName = "update";

    private static readonly AppValue<UpdateService> Running = new(() => new UpdateService());

    private readonly Record record = Device.Current.Storage.Read<Record>(FileName);

    public static UpdateService Instance => Running.Value;

    /// <summary>The download that is on its way.</summary>
    internal UpdateDownload? Download =>
        record.Download is { Status: UpdateStatus.Downloading } running ? running : null;

    private static UpdateSettings Settings => Device.Current.Settings.Updates;

    private bool IsDownloaded => record.Download is { Status: UpdateStatus.Downloaded };

    /// <summary>Asks the store for a newer version.</summary>
    public Task<(UpdateError Error, UpdateInfo? Info)> Check()
    {
        Note(nameof(Check));
        return Device.Current.Thread.Answer<(UpdateError, UpdateInfo?)>(() =>
        {
            var settings = Settings;
            if (IsDownloaded)
            {
                return (UpdateError.None, new(
                    UpdateAvailability.InProgress, record.Download!.Version, settings.Priority));
            }
            if (settings.Error is { } error)
            {
                return (error, null);
            }
            if (!Device.Current.Settings.Network.IsOnline)
            {
                return (UpdateError.NoNetwork, null);
            }
            var availability = settings.Version > record.InstalledVersion
                ? settings.Availability
                : UpdateAvailability.NotAvailable;
            return (UpdateError.None, new(availability, settings.Version, settings.Priority));
        });
    }

    /// <summary>Offers the newer version to the player, and downloads it when he agrees. He can play on
    /// meanwhile.</summary>
    public UpdateRequest StartFlexible()
    {
        Note(nameof(StartFlexible));
        var request = new UpdateRequest { Download = Download };
        if (request.Download is null)
        {
            Offer(request, Words.Get("ma_phone_update_text"), () => { });
        }
        return request;
    }

    /// <summary>Offers the newer version to the player. When he agrees he waits for the download, and the app starts
    /// anew.</summary>
    public UpdateRequest StartImmediate()
    {
        Note(nameof(StartImmediate));
        var request = new UpdateRequest { Download = Download };
        if (request.Download is null)
        {
            Offer(request, "", ShowProgress);
        }
        else
        {
            ShowProgress();
        }
        return request;

        void ShowProgress() => Device.Current.Screen.Show(new UpdateProgress(request, Install, Cancel));

        void Cancel()
        {
            request.Cancel();
            SetDownload(null);
        }
    }

    /// <summary>Asks the player for a restart, with which a downloaded version is installed. There is only an answer
    /// when that does not happen.</summary>
    public Task<UpdateError> Complete()
    {
        Note(nameof(Complete));
        var phone = Device.Current;
        if (!IsDownloaded && Settings.Availability != UpdateAvailability.InProgress)
        {
            return phone.Thread.Answer(() => UpdateError.NothingDownloaded);
        }
        var refusal = new TaskCompletionSource<UpdateError>();
        phone.Screen.Show(new PhoneQuestion(choice =>
        {
            if (choice == true)
            {
                Install();
            }
            else
            {
                phone.Thread.Post(() => refusal.SetResult(UpdateError.Declined));
            }
        })
        {
            Text = Words.Get("ma_phone_update_restart"),
            YesText = Words.Get("hv_button_yes"),
            NoText = Words.Get("hv_button_no"),
        });
        return refusal.Task;
    }

    private void Offer(UpdateRequest request, string note, Action onAccepted) =>
        Device.Current.Screen.Show(new UpdateOffer(choice =>
        {
            if (choice != true)
            {
                request.Cancel();
                return;
            }
            var settings = Settings;
            SetDownload(new UpdateDownload(
                settings.Version, Game.Current.Clock.GetUtcNow(), settings.DownloadSeconds, settings.Download));
            request.Download = record.Download;
            onAccepted();
        })
        {
            Text = Words.Get("ma_phone_update_title"),
            Note = note,
            YesText = Words.Get("ma_phone_update_button"),
            NoText = Words.Get("RatingLater"),
        });

    private void Install()
    {
        record.InstalledVersion = record.Download?.Version ?? Settings.Version;
        SetDownload(null);
        Game.Current.Restart();
    }

    private void SetDownload(UpdateDownload? download)
    {
        record.Download = download;
        Device.Current.Storage.Write(FileName, record);
    }

    private static void Note(string call) => Device.Current.Calls.Add(nameof(UpdateService), call);

    private sealed class Record
    {
        /// <summary>The number of the version that ships.</summary>
        private const int First = 1;

        public int InstalledVersion { get; set; } = First;

        public UpdateDownload? Download { get; set; }
    }
}
