/*
 * Shows a table with the hourly production and upkeep of the five resources, and opens the details
 * of the one that is clicked. Init gathers the widgets into arrays that set the painting order,
 * setData fills in the numbers, and Draw paints icons, then the row buttons, then the texts.
 * Resource ids run through it all: 0 gold, 1 food, 2 wood, 3 stone, 4 steel. Init must come before
 * setData, which needs the arrays and the saved colour.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The table of productions on the castle's overview. Each row opens what it is made of.</summary>
public sealed class ResourceViewObj : UIObject
{
    public Label iconFood = null!, iconWood = null!, iconSteel = null!, iconStone = null!, iconGold = null!;
    public Button btnFood = null!, btnWood = null!, btnSteel = null!, btnStone = null!, btnGold = null!;
    public Label arrowFood = null!, arrowWood = null!, arrowSteel = null!, arrowStone = null!, arrowGold = null!;
    public Label? frameBg, frameUp;
    public Label labelType = null!, labelCurPro = null!, labelUpkeep = null!;
    public Label foodCur = null!, foodUpkeep = null!, woodCur = null!, woodUpkeep = null!, stoneCur = null!, stoneUpkeep = null!;
    public Label steelCur = null!, steelUpkeep = null!, goldCur = null!, goldUpkeep = null!;
    public Label l_line1 = null!, l_line2 = null!, l_line3 = null!, l_line4 = null!, l_line5 = null!;

    /// <summary>A red that can be read on paper.</summary>
    private static readonly Color Hunger = new(0.6f, 0.1f, 0.05f);

    /// <summary>
    /// The style's own colour of the food upkeep, saved before setData can change it to red, and
    /// put back when food no longer runs short.
    /// </summary>
    private Color _color;
    private Label[] paintedFirst = [], paintedLast = [];
    private Button[] rows = [];

    public override void Init()
    {
        base.Init();
        _color = foodUpkeep.mystyle.Normal.TextColor;
        rows = [btnFood, btnWood, btnStone, btnSteel, btnGold];
        paintedFirst = [iconFood, iconWood, iconSteel, iconStone, iconGold];
        // The five lines must stay at the end, as setData picks them with ^5.
        paintedLast =
        [
            arrowFood, arrowWood, arrowSteel, arrowStone, arrowGold, labelType, labelCurPro, labelUpkeep, foodCur, foodUpkeep, woodCur,
            woodUpkeep, stoneCur, stoneUpkeep, steelCur, steelUpkeep, goldCur, goldUpkeep, l_line1, l_line2, l_line3, l_line4, l_line5,
        ];
        (btnFood.OnClick, btnWood.OnClick, btnStone.OnClick, btnSteel.OnClick, btnGold.OnClick) = (handleFood, handleWood, handleStone, handleSteel, handleGold);
        for (var i = 0; i < paintedFirst.Length; i++)
        {
            // Follows the order of paintedFirst, where steel (4) stands before stone (3); changing
            // one means changing the other.
            var id = new[] { 1, 2, 4, 3, 0 }[i];
            (paintedFirst[i].useTile, paintedFirst[i].tile) = (true, TextureMgr.Instance.ElseIconSpt?.GetTile("icon_rec" + id));
        }
    }

    /// <summary>Hourly productions by resource id, and what the troops eat.</summary>
    public void setData(long[] curPro, long upkeep)
    {
        var hour = "/" + Datas.getArString("TimeStr.timeHr");
        foreach (var line in paintedLast.AsSpan(^5)) line.setBackground("between line_list_small", TextureType.DECORATION);
        Title(labelType, "Common.Type");
        Title(labelCurPro, "Common.CurrentProduction");
        Title(labelUpkeep, "Common.UpkeepCost");
        // A net of -200 with an upkeep of 500 shows 300 as production; the upkeep turns red, since
        // more is eaten than grown.
        foodCur.txt = _Global.NumFormat(upkeep + curPro[1]) + hour;
        woodCur.txt = _Global.NumFormat(curPro[2]) + hour;
        stoneCur.txt = _Global.NumFormat(curPro[3]) + hour;
        steelCur.txt = _Global.NumFormat(curPro[4]) + hour;
        goldCur.txt = _Global.NumFormat(curPro[0]) + hour;
        foodUpkeep.txt = _Global.NumFormat(upkeep) + hour;
        foodUpkeep.mystyle.Normal.TextColor = curPro[1] < 0 ? Hunger : _color;
        woodUpkeep.txt = stoneUpkeep.txt = steelUpkeep.txt = "0";
        // What gold pays is the salary of the current city's generals, so it does not come with
        // the parameters.
        goldUpkeep.txt = _Global.NumFormat(General.Instance.getLeadersalarySum(GameMain.Instance.getCurCityId())) + hour;
    }

    private static void Title(Label label, string key)
    {
        label.SetFont(FontSize.Font_20, FontType.TREBUC);
        label.SetNormalTxtColor(FontColor.Title);
        label.txt = Datas.getArString(key);
    }

    public void handleGold() => OpenDetail(0);
    public void handleFood() => OpenDetail(1);
    public void handleWood() => OpenDetail(2);
    public void handleStone() => OpenDetail(3);
    public void handleSteel() => OpenDetail(4);

    /// <summary>
    /// The type is the resource id. Without the castle menu the click does nothing.
    /// </summary>
    private static void OpenDetail(int type) => (MenuMgr.Instance.getMenu("NewCastleMenu") as NewCastleMenu)?.overviewContent.pushSubResource(type);

    public override void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        frameBg?.Draw();
        frameUp?.Draw();
        foreach (var label in paintedFirst) label.Draw();
        // The buttons are painted as a faint dark layer over the icons. The old colour must be put
        // back, or the texts and whatever is painted next would be faint too.
        var color = gui.Color;
        gui.Color = new(0, 0, 0, 0.4f);
        foreach (var row in rows) row.Draw();
        gui.Color = color;
        foreach (var label in paintedLast) label.Draw();
        gui.EndGroup();
    }
}
