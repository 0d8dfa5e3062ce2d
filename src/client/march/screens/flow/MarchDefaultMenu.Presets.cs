/*
 * Keeps up to five saved armies and shows the heroes and boosts that go along. AskForPresets
 * empties the places at each opening and fills them when the answer comes. Choose loads a place
 * into the shared March object and has the whole screen drawn from it, while Save takes the
 * current march into the chosen place and opens the menu for saving it. InitPresets must run
 * first, since it builds the arrays of buttons and labels the rest relies on.
 */
namespace Highmarch.Client;

// Armies that are kept to be sent again, and what goes with the march besides troops.
public sealed partial class MarchDefaultMenu
{
    private const int Places = 5;

    public ToggleButton toggleBtn1 = null!, toggleBtn2 = null!, toggleBtn3 = null!, toggleBtn4 = null!, toggleBtn5 = null!;
    public MarchHeroPlaces heroes = null!;
    public Label bufficon1 = null!, bufficon2 = null!, bufficon3 = null!;
    public Button save_Btn = null!, buff_Btn = null!;

    /// <summary>
    /// Place 1 is at index 0; null marks a place without a saved army.
    /// </summary>
    private readonly MarchPreset?[] dataList = new MarchPreset?[Places];
    private ToggleButton[] listToggle = [];
    private Label[] boosts = [];
    /// <summary>The number of the chosen composition; 0 while none is chosen.</summary>
    private int curIndex;
    /// <summary>Counts the openings: an answer for an earlier one may be about another city.</summary>
    private int opening;

    private void InitPresets()
    {
        heroes.Init();
        boosts = [bufficon1, bufficon2, bufficon3];
        listToggle = [toggleBtn1, toggleBtn2, toggleBtn3, toggleBtn4, toggleBtn5];
        for (var i = 0; i < Places; i++)
        {
            // Each handler needs its own number. The loop's i is one variable shared by them all
            // and would be 5 for every button after the loop.
            var place = i + 1;
            listToggle[i].txt = _Global.GetString(place);
            listToggle[i].valueChangedFunc = _ => Choose(place);
        }
        save_Btn.txt = Datas.getArString("Common.Save_Button");
        buff_Btn.txt = Datas.getArString("Preset.Boosts");
        save_Btn.OnClick = Save;
        buff_Btn.OnClick = ToBoosts;
    }

    private void AskForPresets()
    {
        // Emptied before the request, so that no army of an earlier city can be chosen while the
        // answer is on its way.
        Array.Clear(dataList);
        curIndex = 0;
        var places = _Global.INT32(GameMain.Instance.GetVipData()?["marchPreset"]);
        for (var i = 0; i < Places; i++)
        {
            // With 2 places allowed, buttons 1 and 2 are shown and the other three hidden.
            listToggle[i].SetVisible(i < places);
            listToggle[i].SetSelected(false);
        }
        save_Btn.changeToGreyNew();
        // The handler keeps this number. If the screen is opened again before the answer arrives,
        // opening has moved on and the late answer is dropped.
        var asked = ++opening;
        VeskNet.getDefaultMarches(GameMain.Instance.getCurCityId(), reply =>
        {
            if (asked != opening) return;
            // A missing list counts as empty. An army numbered 3 goes to index 2, and numbers
            // outside 1 to 5 are passed over.
            foreach (var (_, told) in reply["defaultMarches"] ?? [])
                if (_Global.INT32(told["marchNumber"]) is >= 1 and <= Places and var place) dataList[place - 1] = MarchPreset.Of(told);
        }, null);
    }

    /// <summary>An empty place begins anew, with the first knight.</summary>
    private void Choose(int place)
    {
        // The toggle's new state is ignored, so a click on the chosen place loads it again and
        // keeps it ticked.
        curIndex = place;
        for (var i = 0; i < Places; i++) listToggle[i].SetSelected(i + 1 == place);
        (dataList[place - 1] ?? new MarchPreset(March.generalList.FirstOrDefault()?.knightId ?? 0, [], [], [])).Load();
        save_Btn.changeToBlueNew();
        // Load must come first, because ShowAll reads the knight, troops and heroes from March.
        ShowAll();
    }

    private void Save()
    {
        // An army needs a knight and at least one kind of troops; this is told even when no place
        // is chosen.
        if (March.item_general_data == null || tempTroopList.Count == 0)
        {
            Refuse("Preset.NoSelected");
            return;
        }
        if (curIndex == 0) return;
        // The place holds the new army at once, so choosing it again loads this one without
        // another request.
        dataList[curIndex - 1] = MarchPreset.Current;
        Open("MarchSaveMenu", new MarchSaveMenu.Argument(curIndex, MarchPreset.Current, tempTroopList));
    }

    private void ShowExtras()
    {
        heroes.Show(March.marchHeroId);
        l_Notice2.SetVisible(March.marchHeroId.Count == 0);
        Fill(boosts, [.. MarchPreset.Current.Boosts.Select(item => (Tile?)TextureMgr.Instance.LoadTileOfItem(item))]);
        ShowTime();
    }

    internal static void Fill(Label[] places, Tile?[] pictures)
    {
        // With one picture for three places the first is shown and the others are hidden and lose
        // their tile. Pictures beyond the last place are left out.
        for (var i = 0; i < places.Length; i++)
        {
            places[i].SetVisible(i < pictures.Length);
            (places[i].useTile, places[i].tile) = (true, i < pictures.Length ? pictures[i] : null);
        }
    }

    private void DrawPresets()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[.. listToggle, heroes, .. boosts, save_Btn, buff_Btn]) part.Draw();
    }
}
