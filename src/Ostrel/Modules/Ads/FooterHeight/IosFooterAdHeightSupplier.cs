/*
 * Reads the footer's default height in dp from a native iOS function.
 */
using Phone;

namespace Ostrel;

public sealed class IosFooterAdHeightSupplier : INativeUtilsSupplier
{
    public float AdDefaultHeightInDp => FooterAdDefaultHeight.natGetFooterDefaultHeightInDp();
}
