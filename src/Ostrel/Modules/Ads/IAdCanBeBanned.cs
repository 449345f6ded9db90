/*
 * Makes an advertisement name its kind, by which visibility bans are checked.
 */
namespace Ostrel;

public interface IAdCanBeBanned
{
    HVAdType AdType { get; }
}
