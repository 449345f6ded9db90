namespace Ostrel.CloudSave;

/// <summary>Stands under the key of a version whose data has moved on to a newer one, or holds no longer.</summary>
[StoredName("Hollin.CloudData.Versioning.ObsoleteVersionable")]
public sealed class ObsoleteVersionable;
