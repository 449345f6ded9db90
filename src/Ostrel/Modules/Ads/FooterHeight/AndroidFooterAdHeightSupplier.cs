/*
 * Asks the Java class for the footer's default height, a whole number of dp.
 */
using Phone;

namespace Ostrel;

public sealed class AndroidFooterAdHeightSupplier : INativeUtilsSupplier
{
    private readonly JavaClass nativeClass = new("com.ostrel.FooterAdDefaultHeight");

    public float AdDefaultHeightInDp => nativeClass.CallStatic<int>("GetFooterAdDefaultHeightInDp");
}
