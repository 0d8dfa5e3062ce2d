namespace Highmarch.Client;

// What a throw costs, the spears that are left for it, and the gems that one of them has brought down.
public sealed partial class VeskGUIMonsterMenu
{
    private const float TipPause = 1.3f;
    private const int AbovePrice = -16;

    public Button btnAttack = null!;
    public Label attackCostText = null!, myItemsCount = null!, NotEnoghLabel = null!;

    private static int Spears => MyItems.Instance.GetItemCount(Constant.ItemId.Spear);
    private static MonsterMenu? Menu => MenuMgr.Instance.GetCurMenu() as MonsterMenu;

    /// <summary>Shows the spears, and whether they are enough.</summary>
    public void RefreshAttack()
    {
        myItemsCount.txt = _Global.NumFormat(Spears);
        var cost = p_data.GetCurCost(p_bossType);
        btnAttack.txt = Datas.getArString(cost == 0 ? "Labyrinth.Attack_Text2" : "Labyrinth.Attack_Text1");
        if (cost == 0) btnAttack.changeToGreenNew();
        else btnAttack.changeToRedNew();
        btnAttack.mystyle.ContentOffset = new(0, cost == 0 ? 0 : AbovePrice);
        attackCostText.SetVisible(cost > 0);
        attackCostText.txt = $"<color={(Spears < cost ? "#ff9a80" : "#fff4d8")}>{cost}</color>";
        NotEnoghLabel.SetVisible(Spears < cost);
    }

    /// <summary>Draws the button for a throw and its cost below the picture, over whatever lies there.</summary>
    public void DrawAttack()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[btnAttack, attackCostText, NotEnoghLabel, myItemsCount]) part.Draw();
    }

    /// <summary>When the hit has been seen; who has left the monster by then is not disturbed.</summary>
    private void OpenTipNew() => OpenTip();

    public void OpenTip()
    {
        if (p_data.dropGems > 0) Menu?.OpenTip(p_data.dropGems);
        p_data.dropGems = 0;
    }

    public void CloseTip() => Menu?.CloseTip();
}
