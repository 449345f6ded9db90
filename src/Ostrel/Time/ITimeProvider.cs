namespace Ostrel;

/// <summary>Tells the time, trusted when it can be, and how dates are stored as one number.</summary>
public interface ITimeProvider
{
    /// <summary>The online time when there is one, otherwise the device's.</summary>
    DateTime Now { get; }

    DateTime? NowOnline { get; }

    DateTime NowLocal { get; }

    DateTime FromLong(long value) => DateTime.FromBinary(value);

    long ToLong(DateTime date) => date.ToBinary();
}
