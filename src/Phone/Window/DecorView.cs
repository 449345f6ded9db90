/*
 * Keeps the visibility flags last set, 0 at first, only so that they can be read back.
 */
namespace Phone;

[JavaName("android.view.View")]
internal sealed class DecorView
{
    private int visibility;

    public void setOnSystemUiVisibilityChangeListener(JavaProxy? listener) { }

    public void setSystemUiVisibility(int flags) => visibility = flags;

    public int getSystemUiVisibility() => visibility;
}
