/*
 * Builds a debug page over the shared CloudData instance: rows that show its state, and buttons
 * that delete its copies, replace them with a generated older payload or print a report. Most rows
 * take their value while AddRows runs, which is why the page asks to be rebuilt when shown. The
 * buttons read the instance again when they are clicked.
 */
using System.Text;
using Ostrel;
using Ostrel.CloudSave;
using Ostrel.DebugSystem;

namespace Mahjong;

/// <summary>What the cloud save holds, and the ways to lose it or to go back to an earlier version.</summary>
public sealed class CloudDataDebugPage : DebugMenuPage
{
    public override string PageTitle => "CloudData";

    protected override bool IsRebuiltWhenShown => true;

    private static CloudData Cloud => CloudData.Instance;

    protected override void AddRows()
    {
        var status = $"{Cloud.Status}";
        AddText("Module status", Cloud.Status == Ostrel.CloudSave.Status.Ready ? status.ToGreen() : status.ToRed());
        AddText("Cloud Service", Cloud.RemoteDataProvider?.GetType().Name.ToGreen());
        AddText("Is logged in?", $"{Cloud.RemoteDataProvider?.IsAuthenticated()}");
        // This row gets a function instead of a finished string, so its value can be read after
        // the rows are built.
        AddText("Has data been already synced?", () => Cloud.IsSynced ? "Yes".ToGreen() : "No".ToRed());
        AddText("Current conflict strategy", Cloud.ConflictResolutionStrategy?.GetType().Name);
        AddText("Current save version: ", Cloud.LatestCloudDataVersionKey);
        if (VersionableConverter.ConvertedFrom is { } from)
        {
            AddText("Converted from version: ", from.Name);
        }
        if (VersionableConverter.ConvertedTo is { } to)
        {
            AddText("Converted to version: ", to.Name);
        }
        AddLongText(
            "After clicking these on Android, please wait a few seconds before closing the app".ToYellow(), "");
        AddButton("Delete Local Cloud Data", () => Cloud.Clear(local: true, remote: false));
        AddButton("Delete Remote Cloud Data", () => Cloud.Clear(local: false, remote: true));
        AddButton("Delete Both Cloud Data", () => Cloud.Clear(local: true, remote: true));
        AddLongText(
            "THE FOLLOWING FUNCTIONALITY IS DEFINED PER-PROJECT".ToRed(),
            "This means it will not work on a project until it's manually implemented.");
        for (var version = 1; version <= 3; version++)
        {
            // A for loop has one variable for all its rounds, so the handlers need their own copy;
            // without it each button would pass 4, the value that ends the loop.
            var replacement = version;
            AddButton($"Replace with V{version}", () => ReplaceWith(replacement));
        }
        AddLongText("-------------------------".ToRed(), "");
        TextControl? report = null;
        // The first click creates the report row, and later clicks replace its text instead of
        // adding another row.
        AddButton(
            "Log relevant cloud data", () => (report ??= AddLongText("Relevant logs", "")).ValueText = GetReport(),
            caller: nameof(GetReport));
    }

    /// <summary>
    /// Reads Current only after the clear, so the payload goes into the dictionary that is in place
    /// by then. Without a dictionary or a converter, both copies stay cleared and nothing is
    /// written.
    /// </summary>
    private static void ReplaceWith(int version)
    {
        Cloud.Clear(local: true, remote: true);
        if (Cloud is { Current: { } data, Converter: { } converter })
        {
            converter.GenerateAndOverwriteDataForVersion(version, data);
            Cloud.ForceSaveWithoutNotifying();
        }
    }

    private static string GetReport()
    {
        var data = Cloud.Current ?? [];
        var text = new StringBuilder().AppendLine("Key/Values in dictionary:");
        foreach (var (key, value) in data)
        {
            // Payloads are shown by type name only, and the modification entry by the parsed
            // property instead of its stored value.
            var shown = key == CloudDataDictionary.LastModifiedKey ? Cloud.LastModified
                : value is IVersionable or ObsoleteVersionable ? value.GetType().Name
                : value;
            text.AppendLine($"{key} -> {shown}");
        }
        // These lines appear only if the newest key holds a CloudDataV4. The list leaves locked
        // levels out, so its count serves as the last unlocked level.
        if (data.GetValueOrDefault(Cloud.LatestCloudDataVersionKey) is CloudDataV4 payload)
        {
            text.AppendLine($"Last unlocked level: {payload.mainGameDto.levelProgressData.Count}")
                .AppendLine($"Endless levels completed: {payload.endlessDto.levelsCompleted}")
                .AppendLine($"Enabled sound: {payload.settingsDto.useSound}")
                .AppendLine($"Enabled vibration: {payload.settingsDto.useVibration}");
        }
        // Base64 turns 3 bytes into 4 characters, so 3,000 bytes give a string of 4,000.
        var bytes = data.SerializeToByteArray();
        var base64 = Convert.ToBase64String(bytes);
        return text.AppendLine($"Size of byte array: {ToMegabytes(bytes.Length)}")
            .AppendLine($"Size of base64String: {ToMegabytes(base64.Length)}")
            .AppendLine($"Size of base64-to-bytes: {ToMegabytes(Encoding.Default.GetByteCount(base64))}")
            .ToString();
    }

    /// <summary>
    /// Divides by 1024 twice: 1,572,864 bytes give 1.5, and anything up to 524 bytes rounds to zero
    /// at three decimals.
    /// </summary>
    private static string ToMegabytes(int bytes) => $"{bytes / 1024f / 1024f:N3} mb";
}
