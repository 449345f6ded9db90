/*
 * Sorts launches into four kinds with explicit numbers, so reordering them changes no value.
 */
namespace Ostrel;

public enum LaunchTypes
{
    Normal = 0,
    FirstLaunch = 1,
    Updated = 1025,
    Downgraded = 2049,
}
