/*
 * Draws one row of the world choice and reports a choice to the row's handler. SetRowData keeps
 * the world and fills the labels; a click on the box or on the optional area ends in Choose, which
 * passes the world on with PROVINCE_SELECT. The row doesn't decide whether it is chosen: Draw
 * copies the world's selected flag into the box.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A world to choose, with the ruler that the player has there.</summary>
public sealed class MigrateWordItem : ListItem
{
    public ToggleButton radioBtn = null!;
    public Label wordName = null!, might = null!, level = null!, lblCapacityPre = null!, population = null!;
    public Label? back, line;
    /// <summary>The whole row chooses, not only its box.</summary>
    public Button? area;

    private MigrateMenu.WordData? m_data;

    public override void SetRowData(object? data)
    {
        if (data is not MigrateMenu.WordData world) return;
        m_data = world;
        // The box also reports being switched off; that sends no action, so only switching on
        // counts as a choice.
        radioBtn.valueChangedFunc = on =>
        {
            if (on) Choose();
        };
        area?.OnClick = Choose;
        wordName.txt = world.name;
        might.SetVisible(world.hasAccount);
        might.txt = world.might;
        level.txt = world.hasAccount ? world.level : Datas.getArString("Migrate.ChooseServer_NoAccount");
        Crowd.Show(lblCapacityPre, population, world.population);
    }

    private void Choose() => handlerDelegate?.handleItemAction(Constant.Action.PROVINCE_SELECT, m_data);

    public override void Draw()
    {
        if (!visible || m_data == null) return;
        Gui.Current.BeginGroup(rect);
        back?.Draw();
        line?.Draw();
        radioBtn.SetSelected(m_data.selected);      // another one may have been chosen
        foreach (var part in (ReadOnlySpan<UIObject>)[radioBtn, wordName, might, level, lblCapacityPre, population]) part.Draw();
        area?.Draw();
        Gui.Current.EndGroup();
    }
}
