/*
 * Lists the finds the expedition holds, or a text when there are none. Fill joins two lists from
 * the manager by id: the finds and the use counts of improvers, which it writes into the find
 * records for the rows to read. A row with uses left opens the level-up menu with its record, and
 * that menu calls Refresh after an improvement, which runs Fill again.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>All that the expedition has found. Improvers tell how often they can still be used.</summary>
public sealed class MistExpeditionSceneMenuBuff : PopMenu
{
    public Label divideLine = null!, buffNull = null!;
    public ScrollList scrollList = null!;
    public MistExpeditionSceneMenuBuffItem item = null!;
    public string langKey_nobuff = "";

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = handleBack;
        divideLine.setBackground("between line", TextureType.DECORATION);
        scrollList.Init(item);
    }

    public void handleBack() => MenuMgr.Instance.PopMenu(menuName);

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        title?.txt = Datas.getArString("Expedition.Scene_Buff");
        Fill();
    }

    private void Fill()
    {
        var expedition = MistExpeditionManager.GetInstance();
        var finds = expedition.GetSelectedBuffLst();
        buffNull.SetVisible(finds.Count == 0);
        buffNull.txt = finds.Count == 0 ? Datas.getArString(langKey_nobuff) : "";
        var uses = expedition.GetImproveBuffUseStateLst();
        foreach (var find in finds)
        {
            // A find without a use record gets -1 for both counts; one with 1 of 3 uses spent gets
            // 1 and 3. The counts have to be written before SetData hands the records to the rows.
            var use = uses.Find(use => _Global.INT32(use["id"]) == _Global.INT32(find["id"]));
            foreach (var key in (string[])["usedCount", "limitCount"]) find[key] = new(use == null ? -1 : _Global.INT32(use[key]));
        }
        scrollList.SetData(finds);
        scrollList.ResetPos();
    }

    public void Refresh() => Fill();

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        divideLine.Draw();
        scrollList.Draw();
        buffNull.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
    }
}

/// <summary>A find that the expedition holds.</summary>
public sealed class MistExpeditionSceneMenuBuffItem : ListItem
{
    public Label itemIcon = null!, itemDescription = null!, divideline = null!, nameLabel = null!, usedLabel = null!;
    public Button useBtn = null!;

    private HashObject? m_data;
    /// <summary>
    /// Equal counts mean that no use is left, so a row not yet filled opens nothing.
    /// </summary>
    private int usedCount = -1, limitCount = -1;

    public override void Init()
    {
        base.Init();
        divideline.setBackground("between line_list_small", TextureType.DECORATION);
        useBtn.txt = Datas.getArString("Common.Use_button");
        useBtn.OnClick = OnShowBuffLevelUp;
    }

    public override void SetRowData(object? data)
    {
        if (data is not HashObject find) return;
        // The whole record is kept because the level-up menu takes it as its parameter and reads
        // the id from it.
        m_data = find;
        (usedCount, limitCount) = (_Global.INT32(find["usedCount"]), _Global.INT32(find["limitCount"]));
        MistFindView.Show(MistFindView.Row(_Global.INT32(find["id"])), itemIcon, nameLabel, itemDescription);
        var improves = MistExpeditionManager.IsImproveBuffCheck(find);
        // Set for other finds too, but hidden unless the find improves. An improver at 1 of 2
        // shows grey text and the button; at 2 of 2 the text is red and the button is gone.
        usedLabel.txt = $"({Datas.getArStringWithParams("Expedition.Scene_Used", usedCount, limitCount)})";
        usedLabel.SetNormalTxtColor(usedCount >= limitCount ? FontColor.Red : FontColor._DeepGray2_);
        usedLabel.SetVisible(improves);
        useBtn.SetVisible(improves && usedCount < limitCount);
    }

    public void OnShowBuffLevelUp()
    {
        // The same test as for the button's visibility, so a tap can't open the menu with no use
        // left.
        if (usedCount < limitCount) MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_BuffLevelUp, m_data, "trans_zoomComp");
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[itemIcon, nameLabel, itemDescription, useBtn, usedLabel, divideline]) part.Draw();
    }
}
