namespace Highmarch.Client;

// Troops that hide: for one of the times that the server offers.
public sealed partial class ChooseDefenseTroopsPopMenu
{
    private const int FirstTime = 50, TimesApart = 130, CaptionAfter = 50;

    /// <summary>The template of an offered time, and that of its caption.</summary>
    public ToggleButton togglr_pre = null!;
    public Label toggle_label_pre = null!;
    public ComposedUIObj toggleArray = null!, toggleLabelArray = null!;
    /// <summary>Tells the kinds of times where a layout has it; what is sent is the chosen option.</summary>
    public ToolBar? timeTab;

    private ToggleButton? cur_toggle;
    private int curToggleId;

    /// <summary>Offers the times by their ids, shortest id first. One of them is always chosen.</summary>
    private void setToggle(HashObject times)
    {
        title?.txt = Datas.getArString("HideTroops.Text6");
        okButton.OnClick = OnHideTroop;
        var left = FirstTime;
        foreach (var id in times.Keys.OrderBy(id => _Global.INT32(id)))
        {
            var option = Copies.Of(togglr_pre);
            (option.uiName, option.rect.X, option.valueChangedFunc2) = (id, left, toggleChage);
            var caption = Copies.Of(toggle_label_pre);
            (caption.txt, caption.rect.X) = (Datas.getArStringWithParams("HideTroops.Text7", _Global.GetString(times[id])), left + CaptionAfter);
            toggleArray.addUIObject(option);
            toggleLabelArray.addUIObject(caption);
            left += TimesApart;
        }
        if (toggleArray.getUIObjectAt(0) is ToggleButton first) first.selected = true;
    }

    /// <summary>The panel that offers times names their kinds, too.</summary>
    public void SetHideTroopNew(IReadOnlyList<string>? ids)
    {
        if (ids == null || timeTab == null) return;
        timeTab.SetVisible(true);
        timeTab.Init();
        timeTab.toolbarStrings = [.. ids.Select(id => _Global.INT32(id)).Order().Select(id => Datas.getArString("HideTroops." + _Global.ToString(id)))];
        okButton.OnClick = OnHideTroop;
    }

    private void toggleChage(ToggleButton toggle, bool selected)
    {
        if (!selected)
        {
            if (toggle == cur_toggle) toggle.SetSelected(true);
            return;
        }
        (cur_toggle, curToggleId) = (toggle, _Global.INT32(toggle.uiName));
        foreach (var option in toggleArray.getUIObject().Cast<ToggleButton>()) option.SetSelected(option == toggle);
    }

    private void OnHideTroop() => VeskNet.ReqHideTroops(currentCityId, ChosenTroops(), curToggleId, reply =>
    {
        close();
        if (_Global.GetBoolean(reply["ok"])) MenuMgr.Instance.sendNotification("HideTroopInfo", reply);
    });

    private void ClearTimes()
    {
        (cur_toggle, curToggleId) = (null, 0);
        toggleArray.clearUIObject();
        toggleLabelArray.clearUIObject();
    }
}
