/*
 * Shows one piece as a card and gives its skills to the panels by number, then passes updating and
 * drawing on to them.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece as a card, and the places of its stones.</summary>
public sealed class MountPanel : UIObject
{
    public KnightInfoEquipItem item = null!;
    public StonePanel[] panels = [];

    public override void Init()
    {
        base.Init();
        item.Init();
        foreach (var panel in panels) panel.Init();
    }

    public override void SetUIData(object? data)
    {
        // Null or anything else than a piece leaves the former one in sight.
        if (data is not Arm arm) return;
        item.SetUIData(new KnightInfoEquipItem.UIData(arm, KnightInfoEquipItem.VisitSourceType.Mount));
        item.arrow_Button?.SetVisible(false);
        // Panel 0 takes skill 0, and so on. A number without a skill gives null, and that panel
        // then draws nothing.
        for (var at = 0; at < panels.Length; at++) panels[at].Show(arm, arm.Skills.GetValueOrDefault(at));
    }

    public override void Update()
    {
        foreach (var panel in panels) panel.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        item.Draw();
        foreach (var panel in panels) panel.Draw();
        Gui.Current.EndGroup();
    }
}
