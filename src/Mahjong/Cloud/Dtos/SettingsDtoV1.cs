/*
 * Stores the sound and vibration switches, both on by default.
 */
using Ostrel.CloudSave;

namespace Mahjong;

[StoredName("Core.Data.Cloud.Dtos.SettingsDtoV1")]
public sealed class SettingsDtoV1
{
    public bool useVibration = true;
    public bool useSound = true;
}
