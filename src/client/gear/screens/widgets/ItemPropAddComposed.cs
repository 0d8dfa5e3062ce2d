/*
 * Prepares the labels when Data is set and draws them in one group while visible.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A row of labels, one for each skill of a piece.</summary>
public sealed class ItemPropAddComposed : UIObject
{
    public Label[] itemPropAdditives = [];
    private Arm? data;

    [Live]
    public Arm? Data
    {
        get => data;
        set
        {
            data = value;
            // Null counts as all labels, so each is set to the Null kind. A piece reaches as many
            // labels as it has skills: with two skills and four labels, the first two.
            var skills = value?.Skills.Count ?? itemPropAdditives.Length;
            for (var at = 0; at < itemPropAdditives.Length && at < skills; at++)
                GearSysHelpUtils.SetKnightProp(itemPropAdditives[at], value == null ? ItemPropertyKind.Null : ItemPropertyKind.Life, 0);
        }
    }

    public void SetPosition(float x, float y) => setXY(x, y);

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var label in itemPropAdditives) label.Draw();
        Gui.Current.EndGroup();
    }
}
