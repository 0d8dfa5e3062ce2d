/*
 * Shows stock, capacity, production and upkeep of one resource, and the time left on its boost.
 * SetRowData reads a Hashtable once and writes the texts, OnSecond takes the boost's end from the
 * seed, and Draw leaves out what the resource does not have. ID ties these together: 0 to 4 are
 * the resources, and gold and food are treated apart.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>A resource of the city, with the boost that runs and the button for another one.</summary>
public sealed class ResItem : ListItem
{
    public Label product = null!, owned = null!, cap = null!, boostTime = null!, seperateLine = null!;
    public SimpleLabel upkeep = null!, upkeepContent = null!;

    private Hashtable m_data = [];

    public override void Init()
    {
        base.Init();
        seperateLine.setBackground("between line_list_small", TextureType.DECORATION);
        btnSelect?.txt = Datas.getArString("Common.Boost");
        btnSelect?.EnableBlueButton(true);
    }

    public override void SetRowData(object? data)
    {
        // Anything but a Hashtable counts as an empty one, so the reads below need no check of
        // their own.
        m_data = data as Hashtable ?? [];
        ID = _Global.INT32(m_data["ID"]);
        var hour = "/" + Datas.getArString("TimeStr.timeHr");
        var (made, eaten) = (_Global.INT64(m_data["product"]), _Global.INT64(m_data["upkeep"]));
        // The product of food is net of upkeep, so the upkeep is added back: a net of -200 with an
        // upkeep of 500 shows a production of 300.
        var grown = ID == Constant.ResourceType.FOOD ? made + eaten : made;   // before the troops have eaten
        owned.txt = Datas.getArString("Common.youOwn") + ": " + _Global.NumFormat(_Global.INT64(m_data["owned"]));
        cap.txt = Datas.getArString("Common.Capacity") + ": " + _Global.NumFormat(_Global.INT64(m_data["cap"]));
        // The colour changes as soon as the stock equals the capacity, not only above it.
        cap.SetNormalTxtColor(_Global.INT64(m_data["owned"]) < _Global.INT64(m_data["cap"]) ? FontColor.Milk_White : FontColor._RedOrange2_);      // nothing more grows
        product.txt = Datas.getArString("Common.Production") + ": " + _Global.NumFormat(grown) + hour;
        upkeep.txt = Datas.getArString(ID == Constant.ResourceType.GOLD ? "Generals.salary" : "Common.UpKeep") + ": ";
        upkeep.SetFont(FontSize.Font_18, FontType.TREBUC);
        upkeepContent.txt = _Global.NumFormat(eaten) + hour;
        // Placed after text and font are set, as the width depends on both.
        upkeepContent.rect.X = upkeep.rect.X + upkeep.GetWidth() + 10;
        // A running upkeep buff wins over the shortage colour. For food, grown < eaten is the same
        // as a net product below zero.
        if (ID is Constant.ResourceType.FOOD or Constant.ResourceType.GOLD)            // colours that can be read on wood
            upkeepContent.SetNormalTxtColor(_Global.GetBoolean(m_data["upkeepBuff"]) ? FontColor._Green2_ : grown < eaten ? FontColor._RedOrange2_ : FontColor.Light_Yellow);
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.ElseIconSpt?.GetTile("icon_rec" + _Global.ToString(ID)));
        // ID is read when the button is pressed, so a reused row opens the boost of the resource
        // it shows by then.
        btnSelect?.OnClick = () => MenuMgr.Instance.PushMenu("BoostResource", ID, "trans_zoomComp");
        if (title != null)
        {
            title.SetFont(FontSize.Font_20, FontType.TREBUC);
            title.txt = RequirementRows.ResourceName(ID);
            // The boost time follows the title, whose width differs by resource and language.
            boostTime.rect.X = title.rect.X + title.GetWidth() + 10;
        }
    }

    protected override void OnSecond()
    {
        // Another ID counts as a boost that ended at 0, so the rest is negative and the label is
        // hidden.
        var rest = (ID is >= 0 and <= 4 ? ProductionRules.BoostEnd(GameMain.Instance.getSeed(), ID) : 0) - GameMain.unixtime;
        boostTime.SetVisible(rest >= 1);
        if (rest >= 1) boostTime.txt = (ID == Constant.ResourceType.GOLD ? "(+100% " : "(+25% ") + _Global.timeFormatStr(rest) + ")";
    }

    public override void Draw()
    {
        if (!visible) return;
        Engine.Gui.Current.BeginGroup(rect);
        title?.Draw();
        icon?.Draw();
        // The other resources have no upkeep here, and gold below has no capacity line.
        if (ID is Constant.ResourceType.FOOD or Constant.ResourceType.GOLD)
        {
            upkeep.Draw();
            upkeepContent.Draw();
        }
        owned.Draw();
        if (ID != Constant.ResourceType.GOLD) cap.Draw();
        product.Draw();
        boostTime.Draw();
        btnSelect?.Draw();
        seperateLine.Draw();
        Engine.Gui.Current.EndGroup();
    }
}
