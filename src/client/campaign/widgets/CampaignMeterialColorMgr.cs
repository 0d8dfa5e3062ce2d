using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Elite chapters are the same lands in the evening: their pictures take other colours.</summary>
public sealed class CampaignMeterialColorMgr : Component
{
    private static readonly Color Evening = new(0.52f, 0.55f, 0.86f);

    private readonly Material land = new();

    /// <summary>The first colour is the first material's, and so on. The land's is there from the beginning.</summary>
    public List<Material> materialList { get; set; }
    public List<Color> normalColorList { get; set; } = [Color.White];
    public List<Color> eliteColorList { get; set; } = [Evening];

    public CampaignMeterialColorMgr() => materialList = [land];

    /// <summary>Made empty when no scene has one.</summary>
    public static CampaignMeterialColorMgr getInstance() => Stage.Current.Has<CampaignMeterialColorMgr>() is { Alive: true } one
        ? one
        : new SceneObject("CampaignMeterialColorMgr").Add<CampaignMeterialColorMgr>();

    /// <summary>The picture below a map: it darkens and brightens with the others.</summary>
    public void TakeLand(PictureRenderer? shown) => shown?.Material = land;

    protected override void OnCreate()
    {
        Stage.Current.Set(this);
        Game.Event.RegisterHandler((int)EventId.CampaignMode, OnCampaignModeChanged);
    }

    protected override void OnDestroy() => Game.Event.UnregisterHandler((int)EventId.CampaignMode, OnCampaignModeChanged);

    public void OnCampaignModeChanged(object? sender, GameEventArgs e)
    {
        if ((e as CampaignModeEventArgs)?.Type == Constant.PveType.NORMAL) SetNormalColor();
        else SetEliteColor();
    }

    public void SetNormalColor() => Take(normalColorList);
    public void SetEliteColor() => Take(eliteColorList);

    private void Take(List<Color> colors)
    {
        foreach (var (material, color) in materialList.Zip(colors)) material.Color = color;
    }
}
