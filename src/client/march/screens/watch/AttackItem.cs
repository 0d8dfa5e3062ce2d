/*
 * Shows one march in the watchtower's list, with its target and a countdown. SetRowData takes the
 * attack and writes the target; Update then keeps the time current through ShowTime. The details
 * button hands the attack to the list's handler under the View action. ComingAttackDetail shares
 * TargetOf and ArrivalKey, so a change to either shows in both places.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>Somebody who comes, in the watchtower's list.</summary>
public sealed class AttackItem : ListItem
{
    public const string View = "view";

    public Label leftTime = null!, seperateLine = null!;

    private AttackInfo? attackInfo;
    /// <summary>
    /// The seconds last written. Each new row sets it back to -1, so that its time is written even
    /// if the row before had the same number left.
    /// </summary>
    private long shown = -1;

    public override void Init()
    {
        base.Init();
        seperateLine.setBackground("between line_list_small", TextureType.DECORATION);
        btnSelect?.txt = Datas.getArString("Common.Details");
        btnSelect?.OnClick = () => handlerDelegate?.handleItemAction(View, attackInfo);
    }

    public override void SetRowData(object? data)
    {
        (attackInfo, shown) = (data as AttackInfo, -1);
        if (attackInfo is not { } attack) return;
        // Tile (0,0) gives the city's name alone; a tile without a name gives the city and, say,
        // (404,402).
        title?.txt = Caption("Common.Target", _Global.Plain(TargetOf(attack)));
        ShowTime();
    }

    /// <summary>Not each tile has a name: those of the tournament have none.</summary>
    internal static string TargetOf(AttackInfo attack) => attack switch
    {
        { toTileX: 0, toTileY: 0 } => attack.cityName,
        { toTileName: "" } => $"{attack.cityName} ({attack.toTileX},{attack.toTileY})",
        _ => $"{attack.cityName}-{attack.toTileName} ({attack.toTileX},{attack.toTileY})",
    };

    internal static string ArrivalKey(AttackInfo attack) => attack.marchStatus == MarchStatus.DEFENDING ? "Newresource.march_gathering_Nolevel" : "Common.Arrival";

    private static string Caption(string key, string value) => $"<color=#EBD0A8>{Datas.getArString(key)}: </color><color=#CFA972>{value}</color>";

    // PERF: the text is made when the second changes, not in each frame.
    private void ShowTime()
    {
        if (attackInfo is not { } attack || attack.timeRemaining == shown) return;
        shown = attack.timeRemaining;
        // An attack whose time may not be shown gets an empty text. A time already past is shown
        // as zero.
        leftTime.txt = attack.showTime ? Caption(ArrivalKey(attack), _Global.timeFormatStr(Math.Max(0, shown))) : "";
    }

    public override void Update()
    {
        base.Update();
        ShowTime();
    }

    public override void DrawItem()
    {
        // A row whose data was no attack draws neither time nor line.
        if (attackInfo == null) return;
        leftTime.Draw();
        seperateLine.Draw();
    }
}
