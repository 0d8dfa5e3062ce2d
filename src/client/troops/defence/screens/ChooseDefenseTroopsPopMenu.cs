/*
 * Lets the player choose troops and sends the choice to the server, in one of two modes that
 * OnPush picks by its argument. Without times the choice is for the defence: OnOk remembers it and
 * asks for the deployment, and the reply updates the queue and CityDefence, tells the other
 * screens and closes the menu. With times, setToggle adds the options and gives the button the
 * request to hide instead. Init must run before OnPush, which needs the city noted there and the
 * old options cleared.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>
/// The player chooses troops for the city's defence or, when he is offered times to hide for, troops that hide. His choice for the
/// defence is remembered for each city.
/// </summary>
public sealed partial class ChooseDefenseTroopsPopMenu : ChooseTroopsMenu
{
    /// <summary>The most that can be chosen; to hide, also the offered times, hours by their ids.</summary>
    public sealed record Argument(long Most, HashObject? Times = null);

    public Label splitLine = null!;
    public TroopSelectionListItem troopSelectionItemTemplate = null!;
    public ScrollList troopSelectionScrollList = null!;
    public SimpleLabel soldierIcon = null!, amountLabel = null!, emptyTip = null!;
    public Button okButton = null!;
    public string emptyTipBgImageName = "square_black";

    /// <summary>Those who defend or hide already.</summary>
    private HashObject? there;
    /// <summary>
    /// City and order are noted together in Init, so the choice is sent and remembered for the city
    /// that the menu was opened for.
    /// </summary>
    private int defenseCapacity, currentCityId = -1, currentCityOrder = -1;

    protected override (ScrollList, TroopSelectionListItem) Widgets => (troopSelectionScrollList, troopSelectionItemTemplate);

    private static HashObject Seed => GameMain.Instance.getSeed();

    public override void Init()
    {
        base.Init();
        (currentCityId, currentCityOrder) = (GameMain.Instance.getCurCityId(), GameMain.Instance.getCurCityOrder());
        okButton.txt = Datas.getArString("Common.Done");
        okButton.OnClick = OnOk;
        okButton.changeToGreyNew();
        splitLine.setBackground("between line", TextureType.DECORATION);
        soldierIcon.setBackground("icon_solider", TextureType.ICON);
        emptyTip.setBackground(emptyTipBgImageName, TextureType.DECORATION);
        emptyTip.txt = Datas.getArString("March.NO_Troop");
        ClearTimes();
    }

    /// <summary>Takes an <see cref="Argument"/>.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var (most, times) = (Argument)param!;
        var hides = times != null;
        // Cut to the range of an int before the cast: 3,000,000,000 becomes 2,147,483,647, where a
        // bare cast would give a negative number.
        defenseCapacity = (int)Math.Min(int.MaxValue, most);
        // Needed before Choices runs, which adds these troops to those at home; otherwise the
        // player couldn't choose again those who already stand there.
        there = hides
            ? Seed.At("hideTroopQueue", "hideUnitQueue", currentCityId.ToString(CultureInfo.InvariantCulture), "data")
            : CityDefence.Of(currentCityId);
        // The list ends 2 above what lies below it, the offered times or the row with the amount.
        // From 100 down to times at 400 it is 298 high.
        troopSelectionScrollList.rect.Height = (hides ? toggleArray.rect.Y : soldierIcon.rect.Y) - troopSelectionScrollList.rect.Y - 2;
        // With 120 at home and 30 already there, 150 can be chosen, and a remembered 200 is
        // clamped to 150. The choice remembered for the defence is also the first selection when
        // troops are to hide.
        Show(Choices(LoadSelectedData()[Order]));
        if (times != null) setToggle(times);
    }

    /// <summary>The troops to choose from: those who are at home, and those who defend or hide already.</summary>
    private IEnumerable<TroopSelectionListItem.DisplayData> Choices(HashObject? remembered) =>
        from troop in Barracks.Instance.GetTroopList()
        let key = "u" + troop.typeId.ToString(CultureInfo.InvariantCulture)
        let available = (int)Math.Min(int.MaxValue, troop.owned + _Global.INT64(there?[key]))
        where available > 0
        orderby troop.typeId
        select new TroopSelectionListItem.DisplayData(troop.typeId, available) { selectCount = Math.Clamp(_Global.INT64(remembered?[key]), 0, available) };

    /// <summary>Some come home while he chooses.</summary>
    protected override object?[] Now => [.. Barracks.Instance.GetTroopList().Select(troop => (object)troop.owned)];

    /// <summary>
    /// Builds the rows anew from the present counts and keeps the selection: Noted gives it the
    /// form of a remembered choice, and Choices clamps it to what is there now. A troop of which
    /// none is left drops out.
    /// </summary>
    protected override void ShowNow() => Show(Choices(Noted(ChosenTroops())));

    protected override void ChoiceChanged() => UpdateAmountLabelAndOkButton();

    private void UpdateAmountLabelAndOkButton()
    {
        var (total, capacity) = (ChosenTotal, _Global.NumFormat(defenseCapacity));
        amountLabel.txt = total > defenseCapacity ? $"<color=red>{_Global.NumFormat(total)}</color>/{capacity}" : $"{_Global.NumFormat(total)}/{capacity}";
        // Both ends count. With a capacity of 500, the button is blue from 1 to 500; 501 greys it
        // and turns the total red, while 0 only greys it.
        if (total >= 1 && total <= defenseCapacity) okButton.changeToBlueNew();
        else okButton.changeToGreyNew();
    }

    public override void DrawItem()
    {
        timeTab?.Draw();
        splitLine.Draw();
        // With no troops to choose from, the button is not drawn either, so an empty list offers
        // nothing to confirm.
        if (Rows.Length == 0) emptyTip.Draw();
        else
        {
            troopSelectionScrollList.Draw();
            soldierIcon.Draw();
            amountLabel.Draw();
            okButton.Draw();
        }
        // Drawn in both modes; for a defence they are empty, as Init has cleared them.
        toggleArray.Draw();
        toggleLabelArray.Draw();
    }

    private void OnOk()
    {
        _GlobalLog.Log("[ChooseDefenseTroopsPopMenu OnOk]");
        // The reply works with this copy of what was sent, even if the rows have changed since.
        var (city, chosen) = (currentCityId, ChosenTroops());
        // Before the request, so the choice is remembered even if the server refuses it.
        Remember(chosen);
        VeskNet.ReqDeployDefense(city, chosen, reply => OnRequestDeployingSuccess(reply, city, chosen));
    }

    private void OnRequestDeployingSuccess(HashObject reply, int city, KeyValuePair<int, int>[] chosen)
    {
        // Queue and defence are brought up to date before the notice goes out, so that screens
        // that answer it find the new state; the castle's panel, for one, looks in the queue to
        // tell whether a deployment is going on.
        SelectiveDefenseQueueMgr.Instance.AddQueue(_Global.INT32(reply["queueId"]), city, _Global.INT64(reply["startTime"]), _Global.INT64(reply["endTime"]), chosen);
        CityDefence.Deploy(city, chosen);
        MenuMgr.Instance.sendNotification(Constant.Notice.SelectiveDefenseDeployStarted, null);
        close();
    }

    private string Order => currentCityOrder.ToString(CultureInfo.InvariantCulture);

    /// <summary>Which troops the player has chosen last, for each of his cities by its order.</summary>
    private static HashObject LoadSelectedData()
    {
        try
        {
            return JSONParse.ParseStatic(Datas.Instance.LastSelectedDefenseTroopsData) ?? [];
        }
        catch (JSONParseError)
        {
            // Text that can't be parsed counts as nothing remembered, and the next Remember
            // replaces it.
            return [];
        }
    }

    private static HashObject Noted(KeyValuePair<int, int>[] chosen)
    {
        var noted = new HashObject();
        // The keys have the form that Choices looks up: 40 of troop 7 become "u7" with 40.
        foreach (var (troop, count) in chosen) noted.Add("u" + troop.ToString(CultureInfo.InvariantCulture), (long)count);
        return noted;
    }

    private void Remember(KeyValuePair<int, int>[] chosen)
    {
        // The whole text is read and written back with one entry replaced, so the choices for the
        // other cities stay.
        var all = LoadSelectedData();
        all[Order] = Noted(chosen);
        var text = new StringWriter(CultureInfo.InvariantCulture);
        all.FormatToJson(text, _Global.ap);
        Datas.Instance.LastSelectedDefenseTroopsData = text.ToString();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        ClearTimes();
    }
}
