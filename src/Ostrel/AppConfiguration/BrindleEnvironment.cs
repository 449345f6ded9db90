/*
 * Names the two Brindle environments; an unset field means production.
 */
namespace Ostrel;

public enum BrindleEnvironment
{
    Production = 0,
    Staging = 1,
}
