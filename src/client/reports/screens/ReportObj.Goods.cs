/*
 * Fills the page for transports, reassignments and gathering, and shows the resource amounts of
 * battles as well. ShowLoot is the step they share: its LootForm decides where amounts are read,
 * how they are written, and whether the six pairs or the single one can be seen. The six pictures
 * are set during Init, the numbers anew for each report. The arrays resources, lootPics and
 * lootNumbers are matched by position, so their order and length must agree.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Goods that were carried, gathered, taken or lost.
public sealed partial class ReportObj
{
    private const int Carmot = 7;

    /// <summary>The resources in the order of the page: gold, food, wood, stone, ore, carmot.</summary>
    private static readonly int[] resources = [0, 1, 2, 3, 4, Carmot];

    public Label[] lootPics = [], lootNumbers = [];
    /// <summary>In place of the six where only one thing is told.</summary>
    public Label singlePic = null!, singleNumber = null!;

    /// <summary>
    /// The order carries meaning: ShowLoot shows the single pair for Carmot and all forms after it,
    /// so a form with six amounts must stand before Carmot.
    /// </summary>
    private enum LootForm { Carried, Battle, Carmot, Gathered, Single }

    private void ShowResources()
    {
        // Pairs by position, so the sixth picture gets icon_rec7 and not icon_rec5.
        foreach (var (label, resource) in lootPics.Zip(resources))
            (label.useTile, label.tile) = (true, TextureMgr.Instance.ElseIconSpt.GetTile("icon_rec" + _Global.GetString(resource)));
    }

    internal void transportReport()
    {
        resultTitle = T("ModalMessagesViewReports.TransportSuccessfull");
        renderReportTitle(T("ModalMessagesViewReports.TransportTo"));
        ShowCarried();
    }

    internal void reassignReport()
    {
        resultTitle = T("ModalMessagesViewReports.ReassignSuccessfull");
        renderTitleForReassign(T("ModalMessagesViewReports.ReassignFrom"));
        ShowCarried();
        // The troops are handed on under the key unts, the one the scout report uses, so the same
        // section template can show them.
        if (g_data["unit"] is { HasChildren: true } troops) AddSection(new() { ["unts"] = troops });
    }

    private void ShowCarried()
    {
        texturePath = "transport_scene";
        ShowLoot(LootForm.Carried);
    }

    internal void roziriReport()
    {
        var isCarmot = g_marchType == MarchType.COLLECT;
        ShowLoot(isCarmot ? LootForm.Carmot : LootForm.Gathered);
        resultTitle = T(isCarmot ? "Newresource.Report_ResourcesGathered" : "BattleReport.CollectionCompleteTitle");
        renderTitleForRoziri(isCarmot ? $"{T("Newresource.Report_Gatheredat")} {T("Newresource.tile_name_Nolevel")}"
            : Datas.GetFormattedString("BattleReport.CollectionLocation", CollectionResourcesMgr.GetResourceName(_Global.INT32(g_data["type"]))));
        texturePath = isCarmot ? "Gather_roziri" : "Collect_Resource";
        // The call itself adds the rows of items; the text is added only when it found none.
        if (!AddObtainedOrLostItemsToScrollView()) AddText(contentLabel, T(isCarmot ? "Newresource.Report_Noitem" : "BattleReport.CollectionCompleteText"));
    }

    private void ShowLoot(LootForm form)
    {
        lootSection.SetVisible(true);
        showTemp(form >= LootForm.Carmot);
        var hasCarmot = Resource.Instance.GetCastleLevel() >= RoziriLimitLevel;
        for (var i = 0; i < resources.Length; i++)
        {
            var (resource, label) = (resources[i], lootNumbers[i]);
            // The labels are reused from report to report, so a red left by an earlier loss has to
            // be taken back first.
            label.SetNormalTxtColor(FontColor.Description_Light);
            // Carried goods lie at the top of the body as gold, resource1 and so on up to
            // resource7; for the other forms the amounts lie under loot as a0 to a4 and a7.
            var told = form == LootForm.Carried ? g_data[resource == 0 ? "gold" : "resource" + _Global.GetString(resource)] : g_data.At("loot", "a" + _Global.GetString(resource));
            // Below RoziriLimitLevel the castle sees dashes for carmot, whatever the report says;
            // this case must come before the two that write the number.
            if (resource == Carmot && !hasCarmot) label.txt = " -- ";
            else if (form == LootForm.Battle) changeColorAndFormat(label, _Global.INT64(told));
            else label.txt = _Global.NumSimlify(_Global.INT64(told));
        }
        if (form == LootForm.Carmot)
        {
            singlePic.setBackground("resource_Roziri_icon", TextureType.MAP17D3A_NEWRESOURCES);
            singleNumber.txt = hasCarmot ? "+" + _Global.NumSimlify(_Global.INT64(g_data["resource7"])) : " -- ";
        }
        else if (form == LootForm.Gathered)
        {
            singlePic.Background = CollectionResourcesMgr.GetResourceIcon(_Global.INT32(g_data["type"]));
            // The amount already includes the bonus: 500 with an extra of 100 is told as 500 in
            // all, split into 400 and 100. With an extra below 1 the split is left out.
            singleNumber.txt = Gathered(_Global.INT64(g_data["amount"]), _Global.INT64(g_data["extraResource"]));
        }
    }

    /// <summary>What was gathered, and how much of it a bonus has added.</summary>
    private static string Gathered(long amount, long extra) => "+" + _Global.NumSimlify(amount)
        + (extra < 1 ? "" : " " + Datas.GetFormattedString("Newresource.BattleReport_Text1", _Global.NumSimlify(amount - extra), _Global.NumSimlify(extra)));

    /// <summary>What the reader has lost is red and has a minus.</summary>
    private void changeColorAndFormat(Label label, long value)
    {
        // Relies on texturePath being set before ShowLoot. A value of 300 without the Won picture
        // and without the show flag becomes a red -300; zero is never red, and a negative value is
        // written as dashes.
        var isLost = value > 0 && texturePath != Won && !_Global.GetBoolean(g_data["show"]);
        label.txt = value < 0 ? " -- " : (isLost ? "-" : "") + _Global.NumSimlify(value);
        if (isLost) label.SetNormalTxtColor(FontColor.Red);
    }

    private void showTemp(bool isShow)
    {
        singlePic.SetVisible(isShow);
        singleNumber.SetVisible(isShow);
        foreach (var label in (Label[])[.. lootPics, .. lootNumbers]) label.SetVisible(!isShow);
    }
}
