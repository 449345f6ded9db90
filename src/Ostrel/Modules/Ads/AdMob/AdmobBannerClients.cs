/*
 * Fits the plug-in's footer and mrec advertisements to the banner interfaces. AdmobBannerClient
 * forwards placing, hiding and measuring, while the sealed classes choose the plug-in object and
 * the breadcrumb name. Each is made by its static Create, which AdmobMediation hands to the ads
 * factory.
 */
namespace Ostrel;

public sealed class AdmobFooterClient : AdmobBannerClient
{
    private AdmobFooterClient(string adUnitId, string amazonId)
        : base("FooterClient", new KTAdmobFooterClient(), adUnitId, amazonId)
    {
    }

    public static IBannerAdClient Create(string adUnitId, string amazonId) => new AdmobFooterClient(adUnitId, amazonId);
}

public sealed class AdmobMrecClient : AdmobBannerClient, IMrecAdClient
{
    /// <summary>
    /// The object that both base classes hold too, kept here under the type that has the calls with
    /// coordinates.
    /// </summary>
    private readonly IKTMrecClient _client;

    /// <summary>
    /// Takes the client as a parameter so that one object can go both to the base constructor and
    /// into the field.
    /// </summary>
    private AdmobMrecClient(IKTMrecClient client, string adUnitId, string amazonId)
        : base("MrecClient", client, adUnitId, amazonId) => _client = client;

    public static IMrecAdClient Create(string adUnitId, string amazonId) =>
        new AdmobMrecClient(new KTAdmobMrecClient(), adUnitId, amazonId);

    /// <summary>
    /// Does not pass through the inherited Show, so it leaves the breadcrumb itself.
    /// </summary>
    public void Show(int x, int y)
    {
        LeaveBreadcrumb($"Show {GetMediationAdapterClassName()}");
        _client.Show(x, y);
    }

    public void SetPosition(int x, int y) => _client.SetPosition(x, y);
}

public abstract class AdmobBannerClient : AdmobAdClient, IBannerAdClient
{
    private readonly IKTFooterClient _client;

    protected AdmobBannerClient(string name, IKTFooterClient client, string adUnitId, string amazonId)
        : base(name, client, adUnitId, amazonId) => _client = client;

    public void PutOnTop() => _client.PutOnTop();

    public void PutOnBottom() => _client.PutOnBottom();

    public void Hide()
    {
        LeaveBreadcrumb("Hide");
        _client.Hide();
    }

    public float GetHeightInPixels() => _client.GetHeightInPixels();

    public float GetWidthInPixels() => _client.GetWidthInPixels();
}
