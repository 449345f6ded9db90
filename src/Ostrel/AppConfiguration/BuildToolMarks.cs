/*
 * Declares attributes that carry ids, file names and platform flags as plain data, and two classes
 * that hold what a build should install and what it has installed. Nothing here acts on the
 * values; a reader gets the attributes by reflection.
 */
namespace Ostrel;

// Read only by tools that build the platforms' packages and compare the configuration with its database.

[AttributeUsage(AttributeTargets.All)]
public sealed class DatabaseConfigKeyAttribute(int configKeyId) : Attribute
{
    public int ConfigKeyId => configKeyId;
}

/// <summary>
/// Carries a provider's id beside the configuration key's. Both are integers, so swapped arguments
/// still compile.
/// </summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class DatabaseEntryAttribute(int providerId, int configKeyId) : Attribute
{
    public int ProviderId => providerId;
    public int ConfigKeyId => configKeyId;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class MediationAttribute(int mediationProviderId, int mediationAmazonProviderId) : Attribute
{
    public int MediationProviderId => mediationProviderId;
    public int MediationAmazonProviderId => mediationAmazonProviderId;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class BuildLogJsonAttribute : Attribute;

/// <summary>Marks a plug-in with the platforms that it has.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class PluginsPluginAttribute : Attribute
{
    /// <summary>
    /// Both platforms count unless one is switched off: setting only Ios to false leaves Android
    /// true.
    /// </summary>
    public bool Android { get; init; } = true;
    public bool Ios { get; init; } = true;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class PluginsFileAttribute(string file, string renamedFile) : Attribute
{
    public string File => file;
    public string RenamedFile => renamedFile;
}

/// <summary>Which generated platform files a build installs.</summary>
public sealed class PluginsBuilderConfig
{
    /// <summary>
    /// Every flag starts true, so a new object asks for all the files and a build opts out one by
    /// one.
    /// </summary>
    public bool AndroidManifest = true;
    public bool GradleBaseProjectTemplate = true;
    public bool LauncherManifest = true;
    public bool GradleMainTemplate = true;
    public bool GradleLauncherTemplate = true;
    public bool PluginsAndroidIgnoreAssembly = true;
    public bool GradlePropertiesTemplate = true;
    public bool UserProguardFile = true;
    public bool SettingsTemplateFile = true;
    public bool Firebase = true;
    public bool StatusBarManager = true;
}

/// <summary>What a build has installed.</summary>
public sealed class PluginsInstallConfig
{
    /// <summary>
    /// Zero in a new object, whose two lists are empty rather than null.
    /// </summary>
    public int Version;
    public string[] InstalledFiles = [];
    public string[] enginePackages = [];
}
