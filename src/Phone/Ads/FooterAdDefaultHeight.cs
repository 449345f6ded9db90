namespace Phone;

/// <summary>How high the strip will be, before there is one.</summary>
[JavaName("com.ostrel.FooterAdDefaultHeight")]
public static class FooterAdDefaultHeight
{
    public static int GetFooterAdDefaultHeightInDp() => PhoneBanner.FooterHeightInDp;

    /// <summary>The same on iOS.</summary>
    public static int natGetFooterDefaultHeightInDp() => GetFooterAdDefaultHeightInDp();
}
