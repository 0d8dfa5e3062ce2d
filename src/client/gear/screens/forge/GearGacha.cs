/*
 * Hosts two pages under one tab and hands nearly everything on to tabControl. Init gives it the
 * pages, their names and the handler that shows one and hides the other. OnSelect and OnInActive
 * reach just the current page, while RefuseTabSwitch asks the hidden one too.
 */
namespace Highmarch.Client;

/// <summary>Two pages of the forge under one tab: higher tiers, and other skills.</summary>
public sealed class GearGacha : TabContentUIObject
{
    public TabControl tabControl = null!;
    public GearTierLevelup tier = null!;
    public GearGachaReset reset = null!;

    /// <summary>
    /// The index given to OnTabChanged counts in this order, as does MappingIndex.
    /// </summary>
    private TabContentUIObject?[] Pages => [tier, reset];
    /// <summary>
    /// Null while the index is out of range, so selecting or leaving then does nothing.
    /// </summary>
    private TabContentUIObject? Page => tabControl.MappingIndex >= 0 && tabControl.MappingIndex < tabControl.Items.Length ? tabControl.Items[tabControl.MappingIndex] : null;

    public override void Init()
    {
        base.Init();
        tabControl.Items = Pages;
        // OnSetTitle is looked up at each call, so a handler that is set after Init is still
        // reached.
        tabControl.OnSetTitle = title => OnSetTitle?.Invoke(title);
        tabControl.Init();
        tabControl.OnTabChanged = shown =>
        {
            // An index that matches no page hides both.
            for (var at = 0; at < tabControl.Items.Length; at++) tabControl.Items[at]?.SetVisible(at == shown);
        };
        tabControl.ToolBarNames = [Datas.getArString("Common.EquipmentReset_Sub1"), Datas.getArString("Common.EquipmentReset_Sub2")];
        tabControl.toolBar.styles = null;
        tabControl.toolBar.ToSubTabTexture();
    }

    public override void OnPush(object? param) => tabControl.OnPush(param);
    public override void OnPop() => tabControl.OnPop();
    public override void OnSelect() => Page?.OnSelect();
    public override void OnInActive() => Page?.OnInActive();
    /// <summary>
    /// One refusal is enough; an empty slot doesn't refuse.
    /// </summary>
    public override bool RefuseTabSwitch() => Array.Exists(tabControl.Items, page => page?.RefuseTabSwitch() == true);
    public override void HandleNotification(string? action, object? data) => tabControl.SendNotification(action, data);
    public override void Update() => tabControl.Update();

    public override void Draw()
    {
        if (visible) tabControl.Draw();
    }

    public override void OnPopOver() => tabControl.OnPopOver();
}
