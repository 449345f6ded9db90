namespace Phone;

[JavaName("com.ostrel.FooterAdDefaultHeight")]
internal static class FooterAdDefaultHeight
{
    public static int GetFooterAdDefaultHeightInDp() => PhoneBanner.FooterHeightInDp;
}
