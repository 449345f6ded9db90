/*
 * Builds the client_init event, whose name comes from the class name in snake case, so renaming
 * the class would also take it off the list of events that skip the queue. Each setter passes
 * through Accept, which ignores nulls. On sending, FillIn completes the unset fields before the
 * base class checks and serializes them.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents;

/// <summary>On what the session runs.</summary>
public sealed class ClientInit : EventRecord
{
    /// <summary>
    /// False counts as set: it is sent, and FillIn asks the phone only while this is null.
    /// </summary>
    public bool? AdvertisingTrackingEnabled { get; set => field = Accept(field, value); }
    [Required] public string? BundleId { get; set => field = Accept(field, value); }
    public string? ClientGameVersion { get; set => field = Accept(field, value); }
    [Required] public string? ClientModuleVersion { get; set => field = Accept(field, value); }
    public string? DeviceArchitecture { get; set => field = Accept(field, value); }
    public double? DeviceDisplayHeight { get; set => field = Accept(field, value); }
    public double? DeviceDisplayWidth { get; set => field = Accept(field, value); }
    [Required] public string? DeviceId { get; set => field = Accept(field, value); }
    public string? DeviceLanguage { get; set => field = Accept(field, value); }
    public string? DeviceName { get; set => field = Accept(field, value); }
    public int? DeviceNrCores { get; set => field = Accept(field, value); }
    public long? DeviceRam { get; set => field = Accept(field, value); }
    public string? OsVersion { get; set => field = Accept(field, value); }
    [Required] public string? Platform { get; set => field = Accept(field, value); }
    [Required] public string? Timezone { get; set => field = Accept(field, value); }
    public string? VendorId { get; set => field = Accept(field, value); }

    /// <summary>The phone takes its time for two of them. Each is asked once: the record leaves without what the phone
    /// does not tell.</summary>
    protected override async Task FillIn()
    {
        // Only a null is filled, so what the caller has set wins. An empty string never got past
        // Accept, so it gets the default too.
        BundleId ??= BrindleDefaults.BundleId;
        ClientGameVersion ??= BrindleDefaults.ClientGameVersion;
        ClientModuleVersion ??= BrindleDefaults.ClientModuleVersion;
        DeviceArchitecture ??= BrindleDefaults.DeviceArchitecture;
        DeviceDisplayHeight ??= BrindleDefaults.DeviceDisplayHeight;
        DeviceDisplayWidth ??= BrindleDefaults.DeviceDisplayWidth;
        DeviceLanguage ??= BrindleDefaults.DeviceLanguage;
        DeviceName ??= BrindleDefaults.DeviceName;
        DeviceNrCores ??= BrindleDefaults.DeviceNrCores;
        DeviceRam ??= BrindleDefaults.DeviceRam;
        OsVersion ??= BrindleDefaults.OsVersion;
        Platform ??= BrindleDefaults.Platform;
        Timezone ??= BrindleDefaults.Timezone;
        VendorId ??= BrindleDefaults.VendorId;
        // The two awaited values come last, when the others are already in place. Until both are
        // there nothing is sent, and Queue may have returned by then.
        AdvertisingTrackingEnabled ??= await BrindleDefaults.AdvertisingTrackingEnabled();
        DeviceId ??= await BrindleDefaults.DeviceId();
    }
}
