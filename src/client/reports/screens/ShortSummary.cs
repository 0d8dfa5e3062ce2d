/*
 * Holds the widgets of a short battle summary and draws them in a group at its own place, leaving
 * out the labels that a layout doesn't have.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Who fought whom, and how many came home. In a rally the reader's own share stands there too.</summary>
public sealed class ShortSummary : UIObject
{
    public Label? sheet, swords, shield, sum, own, ownTroops;
    public Label attacker = null!, attackerTroops = null!, defender = null!, defenderTroops = null!;
    public Button attackerPlace = null!, defenderPlace = null!, knights = null!, heroes = null!, details = null!;

    /// <summary>
    /// OfType drops the labels that are null, so callers can style the rest without checks.
    /// </summary>
    internal IEnumerable<Label> Texts => new[] { attacker, attackerTroops, defender, defenderTroops, sum, own, ownTroops }.OfType<Label>();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // Later ones are drawn over earlier ones, so the sheet has to stay first.
        foreach (var part in (ReadOnlySpan<UIObject?>)[
            sheet, swords, shield, attacker, attackerPlace, attackerTroops, defender,
            defenderPlace, defenderTroops, sum, own, ownTroops, knights, heroes, details])
            part?.Draw();
        Gui.Current.EndGroup();
    }
}
