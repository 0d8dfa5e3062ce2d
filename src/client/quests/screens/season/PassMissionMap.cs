/*
 * Shows the season's places as buttons, one for each entry in the manager's maps, with the cost
 * and rewards of the chosen one. Init makes the buttons and then chooses the middle place; a click
 * goes through OnMapClicked, which keeps the place in rewardData for the claim button. A claim is
 * only asked of PassMissionMapManager here. Its success comes back as a notice to
 * HandleNotification, which reads the manager again and repaints. The buttons are copies that
 * belong to this object, and OnPopOver destroys them.
 */
namespace Highmarch.Client;

/// <summary>The season's map: a grid of places, and below it what the chosen one costs and gives.</summary>
public sealed class PassMissionMap : UIObject
{
    private const int Middle = 50, ChestCategory = 9;
    /// <summary>
    /// The number of an UnlockedState, 0 to 2, is the index here, so the order has to follow that
    /// enum.
    /// </summary>
    private static readonly string[] pictures = ["notUnlockable", "unlock", "unlocked"];

    public SimpleLabel bigBg = null!, iconMapBg = null!, iconMap = null!, smallBg = null!, smallTitleBg = null!, rewardBg = null!, redPoint = null!;
    public Label iconAp = null!, endTime = null!, apCount = null!, boxProgress = null!, smallTitle = null!, rewardDes = null!, costAp = null!;
    public Button boxBtn = null!, claimBtn = null!, l_pageLeft = null!, l_pageRight = null!;
    public ScrollList scrollList = null!;
    public PassMissionMapRewardItem rewardItem = null!;
    public Button mapItem = null!;
    public SimpleLabel mapSelected = null!;
    public (float X, float Y) firstMapPoint = (58, 326), horAndVerOffset = (50.6f, 37.4f);

    private readonly Dictionary<int, Button> maps = [];
    /// <summary>
    /// The place that the claim button acts on. It is null until a place known to the manager has
    /// been chosen, and a press does nothing till then.
    /// </summary>
    private PassMissionMapData? rewardData;

    private static PassMissionMapManager Manager => PassMissionMapManager.Instance;

    public override void Init()
    {
        base.Init();
        iconMap.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("mapBg", TextureType.PASSMISSIONN);
        iconAp.useTile = true;
        iconAp.tile = TextureMgr.Instance.LoadTileOfItem(Constant.PassMission.ApItemId);
        scrollList.Init(rewardItem);
        rewardDes.txt = Datas.getArString("PassMission.Reward");
        claimBtn.OnClick = () => { if (rewardData != null) Manager.unlockMapReward(rewardData); };
        boxBtn.OnClick = OpenBox;
        l_pageLeft.OnClick = scrollList.ResetPos;
        // Offsets run from 0 at the start down to minus the greatest one, so this jumps to the far
        // end of the list.
        l_pageRight.OnClick = () => scrollList.SetOffSet(-scrollList.m_nMaxOffset);
        MakePlaces();
        // The buttons have to exist by now, or the frame would find no place to stand on.
        OnMapClicked(Middle);
        SetMyApCount();
    }

    private void MakePlaces()
    {
        // Copies from an earlier Init are destroyed first, so that they do not pile up.
        ForgetPlaces();
        foreach (var (id, place) in Manager.maps)
        {
            var button = Copies.Of(mapItem);
            // Ids count from 1 along a row, and NUMBER_OF_ROWS serves as the number of places in a
            // row. With the default offsets, id 1 is at column 0, row 0 and so at (58, 326); the
            // next in its row is 50.6 further right, at 108.6, and the next row is 37.4 lower, at
            // 363.4.
            var (column, row) = ((id - 1) % Manager.NUMBER_OF_ROWS, (id - 1) / Manager.NUMBER_OF_ROWS);
            button.rect = mapItem.rect with { X = firstMapPoint.X + horAndVerOffset.X * column, Y = firstMapPoint.Y + horAndVerOffset.Y * row };
            button.OnClick = () => OnMapClicked(id);
            maps[id] = button;
            SetMapUnlockedState(button, place.unlockedState);
        }
    }

    private void ForgetPlaces()
    {
        foreach (var (_, button) in maps) TryDestroy(button);
        maps.Clear();
    }

    private static void SetMapUnlockedState(Button button, UnlockedState state)
    {
        // A state outside the three pictures keeps the button's present look instead of reading
        // past the array.
        if ((int)state is < 0 or > 2) return;
        var picture = TextureMgr.Instance.LoadTexture(pictures[(int)state], TextureType.PASSMISSIONN);
        (button.mystyle.Normal.Background, button.mystyle.Active.Background) = (picture, picture);
    }

    public void OnMapClicked(int id)
    {
        smallTitle.txt = Datas.getArStringWithParams("PassMission.LocationId", id);
        if (Manager.maps.TryGetValue(id, out var place))
        {
            rewardData = place;
            costAp.txt = Datas.getArStringWithParams("PassMission.ApCost", place.costAp);
            SetClaimBtnState(place.unlockedState);
            scrollList.SetData(place.rewards);
            scrollList.ResetPos();
            // The greatest offset depends on the rows, so it is read after SetData. The arrows
            // show only if there is more than 1 to scroll.
            foreach (var hand in (Button[])[l_pageLeft, l_pageRight]) hand.SetVisible(scrollList.m_nMaxOffset > 1);
        }
        // This looks in the map's own buttons, not in the manager's places. An id without a button
        // hides the frame.
        mapSelected.SetVisible(maps.TryGetValue(id, out var button));
        if (button != null) mapSelected.rect = button.rect;
    }

    /// <summary>
    /// Unlockable gives "Claim" on an enabled button, Unlocked gives "Claimed" on a disabled one,
    /// and the third state gives "Claim", disabled.
    /// </summary>
    private void SetClaimBtnState(UnlockedState state)
    {
        if ((int)state is < 0 or > 2) return;
        claimBtn.txt = Datas.getArString(state == UnlockedState.Unlocked ? "PassMission.Claimed" : "PassMission.Claim");
        claimBtn.EnableBlueButton(state == UnlockedState.Unlockable);
    }

    public void SetMyApCount()
    {
        apCount.txt = "X " + _Global.NumFormat(Manager.GetMyApCount());
        boxProgress.txt = $"{_Global.GetString(Manager.GetUnlockedCount())}/{_Global.GetString(Manager.GetAllMapCount())}";
        redPoint.SetVisible(Manager.GetBoxRewardState() == 1);
    }

    private void UpdateMap()
    {
        // Each button's id must still be among the manager's places, or the lookup throws.
        foreach (var (id, button) in maps) SetMapUnlockedState(button, Manager.maps[id].unlockedState);
    }

    private static void OpenBox() => MenuMgr.Instance.PushMenu("ChestDetail", new ChestContents(Manager.GetBoxRewardId(), ChestCategory)
    {
        ClaimState = Manager.GetBoxRewardState(),
    }, "trans_zoomComp");

    public void HandleNotification(string? type, object? body)
    {
        // The two claims leave the switch by break and reach the message of success below. Any
        // other notice returns before it.
        switch (type)
        {
            case Constant.Notice.PassMissionMapReward:
                // The body is the id of the claimed place. Choosing it again brings its price,
                // button and rewards up to date.
                OnMapClicked(_Global.INT32(body));
                UpdateMap();
                SetMyApCount();
                break;
            case Constant.Notice.PassMissionMapBoxReward:
                MenuMgr.Instance.PopMenu("ChestDetail");
                SetMyApCount();
                break;
            default: return;
        }
        MenuMgr.Instance.PushMessage(Datas.getArString("PassMission.ClaimRewardSucc"));
    }

    protected override object?[] Now => [Manager.GetMyApCount()];
    protected override void ShowNow() => SetMyApCount();
    protected override void OnSecond() => endTime.txt = Manager.FormatTimeTipText();

    public override void Update() => scrollList.Update();

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        bigBg.Draw();
        endTime.Draw();
        iconAp.Draw();
        apCount.Draw();
        boxBtn.Draw();
        redPoint.Draw();
        boxProgress.Draw();
        iconMapBg.Draw();
        iconMap.Draw();
        smallBg.Draw();
        smallTitleBg.Draw();
        smallTitle.Draw();
        rewardDes.Draw();
        rewardBg.Draw();
        l_pageLeft.Draw();
        l_pageRight.Draw();
        scrollList.Draw();
        costAp.Draw();
        claimBtn.Draw();
        // The places come after the map's picture and the frame after the places, so that neither
        // is covered.
        foreach (var (_, button) in maps) button.Draw();
        mapSelected.Draw();
    }

    public override void OnPopOver()
    {
        ForgetPlaces();
        scrollList.Clear();
    }
}
