using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece at its tier, between the two kinds of items that the next one takes.</summary>
public sealed class GearTierUpgradePanel : UIObject
{
    public GearTierLevelUpArmPanel armPanel = null!;
    public GearTierLevelUpBottlePanel bottlePanelLeft = null!, bottlePanelRight = null!;
    public Label leftBridge = null!, rightBridge = null!;

    /// <summary>The table tells what the next tier takes.</summary>
    public bool HasCosts => bottlePanelLeft.visible;
    public bool IsPaid => HasCosts && bottlePanelLeft.IsValid && bottlePanelRight.IsValid;

    public override void Init()
    {
        base.Init();
        armPanel.Init();
        foreach (var bridge in (ReadOnlySpan<Label>)[leftBridge, rightBridge]) bridge.setBackground("Connection_slots", TextureType.DECORATION);
    }

    public override void SetUIData(object? data)
    {
        if (data is Arm arm) Show(arm);
    }

    public void Show(Arm arm)
    {
        armPanel.Show(arm);
        Fill(arm);
    }

    /// <summary>Shows a piece whose tier has just been raised: what is different fades over.</summary>
    public void Change(Arm arm)
    {
        armPanel.Change(arm);
        Fill(arm);
    }

    /// <summary>A row without items hides both bottles; one with a single item only the second.</summary>
    private void Fill(Arm arm)
    {
        var (gear, isTop) = (GearManager.Instance, arm.TierLevel >= GearData.Instance.GachaLevelUpMaxTier);
        int[] items = isTop ? [] : gear.GetTierUpgradeItemIDs(arm.Category, arm.TierLevel), counts = isTop ? [] : gear.GetTierUpgradeItemNums(arm.Category, arm.TierLevel);
        Fill(bottlePanelLeft, leftBridge, 0);
        Fill(bottlePanelRight, rightBridge, 1);

        void Fill(GearTierLevelUpBottlePanel bottle, Label bridge, int at)
        {
            var isThere = at < items.Length && at < counts.Length;
            bottle.Show(isThere ? items[at] : 0, isThere ? counts[at] : 0, arm.TierLevel);
            bottle.SetVisible(isThere);
            bridge.SetVisible(isThere);
        }
    }

    public override void Update() => armPanel.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        leftBridge.Draw();
        rightBridge.Draw();
        armPanel.Draw();
        bottlePanelLeft.Draw();
        bottlePanelRight.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver() => armPanel.OnPopOver();
}
