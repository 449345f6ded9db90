/*
 * Signals that the list of games can't be used, for instance because of a refused icon path, and
 * carries the underlying error if there is one.
 */
namespace Ostrel;

public sealed class CrossPromoException(string message, Exception? innerException = null)
    : Exception(message, innerException);
