using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Elite chapters are the same lands in the evening: their pictures take other colours.</summary>
public sealed class CampaignMeterialColorMgr : Component
{
    /// <summary>The first colour is the first material's, and so on.</summary>
    public List<Material> materialList { get; set; } = [];
    public List<Color> normalColorList { get; set; } = [];
    public List<Color> eliteColorList { get; set; } = [];

    /// <summary>Made empty when no scene has one.</summary>
    public static CampaignMeterialColorMgr getInstance() => Stage.Current.Has<CampaignMeterialColorMgr>() is { Alive: true } one ? one : new SceneObject("CampaignMeterialColorMgr").Add<CampaignMeterialColorMgr>();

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
