/*
 * Shows a city's gate and defence through four states, of which one is current at a time. Init
 * builds a state object for each StateType but enters none; SetData then takes the current city,
 * lays out the rows and picks the state from the city's data. From there on drawing, updates and
 * events go to that state, which places its own widgets from ContentTop to ContentBottom. Clear
 * marks the panel as left, and SetData has to run again to show it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The city's gate, and the troops that defend the city while all others hide behind it.</summary>
public sealed partial class CastleDefenseContent : UIObject
{
    public enum StateType { Unhiding, HidingNoDefense, HidingDeploying, HidingDefense }

    private const string Zoom = "trans_zoomComp";

    public SimpleLabel HideTroopsTitle = null!, GateCoolTimeTip = null!, HideTroopsTip = null!, SplitLine = null!, HideTroopsDetailTip = null!, BottomView = null!;
    /// <summary>The gate, as long as there is no defence to show.</summary>
    public SimpleLabel GatePicture = null!;
    /// <summary>The switch that is on while the troops hide.</summary>
    public SwitchButton HideTroopsSwitch = null!;
    public float SpaceBetweenSplitLineAndDetailTip = 28, SpaceBetweenSplitLineAndBelow = 15;
    /// <summary>From the top of the progress row to the list below it.</summary>
    public float YOffsetForScrollView = 75;
    /// <summary>The deployment that is going on.</summary>
    public TrainItem TheTrainItem = null!;
    public ScrollView TheScrollView = null!;
    public TroopListItemPair ItemPairTemplate = null!;
    public Button KnightPositionButton = null!, ChooseTroopsButton = null!, RechooseTroopsButton = null!, DismissTroopsButton = null!;
    public DefenseAmountDisplayer DefenseAmount = null!;
    public Item2Defend ItemToDefend = null!;

    private Dictionary<StateType, CastleDefenseContentStateBase> states = [];
    /// <summary>
    /// True from SetData to Clear. Replies that come later check it, so that they don't enter a
    /// state again on a panel that the player has left.
    /// </summary>
    private bool shown;
    /// <summary>The gate's picture as it is without that row, and the height that it has to itself.</summary>
    private RectF gatePlace;
    /// <inheritdoc cref="gatePlace"/>
    private float gateRoom;

    [Live] public int CurrentCityId { get; private set; } = -1;
    [Live] public long DefenseCapacity { get; private set; }
    /// <summary>0 while there is nothing to show in that row.</summary>
    [Live] public float ItemToDefendHeight { get; private set; }
    [Live] public CastleDefenseContentStateBase? currentState { get; private set; }

    /// <summary>Where a state's own widgets begin, and where they end.</summary>
    internal float ContentTop => SplitLine.rect.Bottom + SpaceBetweenSplitLineAndBelow + ItemToDefendHeight;
    internal float ContentBottom => BottomView.rect.Y;

    public override void Init()
    {
        base.Init();
        CurrentCityId = GameMain.Instance.getCurCityId();
        // Measured once only, 0 meaning not yet. FitGatePicture overwrites both the picture's rect
        // and the padding, so measuring again at a later Init would take the shrunken values for
        // the full size.
        if (gateRoom == 0) (gatePlace, gateRoom) = (GatePicture.rect, HideTroopsDetailTip.mystyle.Padding.Top);
        InitTexts();
        InitButtons();
        TheTrainItem.Init();
        TheTrainItem.btnCancel?.SetVisible(false);
        TheTrainItem.icon?.SetVisible(false);
        TheTrainItem.seperateLine?.SetVisible(false);
        TheTrainItem.btnSelect?.OnClick = () => SpeedUp(null);
        TheTrainItem.title?.txt = Datas.getArString("SelectiveDefense.DeployTime");
        TheScrollView.Init();
        ItemToDefend.Init();
        ItemToDefend.OnHelpButtonDelegate = OpenInGameHelp;
        // Each state names its own type as the key. Every value of StateType needs exactly one
        // state here: a missing one makes GoToState throw, a double one makes ToDictionary throw.
        states = new CastleDefenseContentStateBase[]
        {
            new CastleDefenseContentStateUnhiding(), new CastleDefenseContentStateHidingNoDefense(),
            new CastleDefenseContentStateHidingDeploying(), new CastleDefenseContentStateHidingDefense(),
        }.ToDictionary(state => state.GetStateType(), state => state.Init(this));
        // After a repeated Init the old state is dropped without OnExit, and Draw shows nothing
        // until SetData has chosen a new one.
        currentState = null;
    }

    private void InitTexts()
    {
        HideTroopsTitle.txt = Datas.getArString("OpenPalace.HideTroop");
        HideTroopsTip.txt = Datas.getArString("OpenPalace.HideTroopTip_New");
        SplitLine.setBackground("between line", TextureType.DECORATION);
        BottomView.setBackground("tool bar_bottom", TextureType.BACKGROUND);
        DefenseAmount.DescLabel.txt = Datas.getArString("SelectiveDefense.TroopAmount");
        DefenseAmount.Icon.setBackground("icon_solider", TextureType.ICON);
        GateCoolTimeTip.SetVisible(false);
    }

    private void InitButtons()
    {
        HideTroopsSwitch.Init();
        HideTroopsSwitch.SetDefaultInfo();
        HideTroopsSwitch.OnClickWithParam = OnHideTroopsSwitch;
        Set(ChooseTroopsButton, "ModalTitle.Choose_Troops", OnChooseTroops);
        Set(RechooseTroopsButton, "SelectiveDefense.AdjustButton", OnRechooseTroops);
        Set(DismissTroopsButton, "Common.Recall", OnDismissTroops);
        Set(KnightPositionButton, "SelectiveDefense.Tips_3", OnKnightPosition);
        KnightPositionButton.image = TextureMgr.Instance.LoadTexture("pointing_right", TextureType.ICON_ELSE);
    }

    private static void Set(Button button, string text, Action<object?> click)
    {
        button.txt = Datas.getArString(text);
        button.OnClickWithParam = click;
    }

    /// <summary>Shows the current city as it is now.</summary>
    public void SetData()
    {
        shown = true;
        CurrentCityId = GameMain.Instance.getCurCityId();
        DefenseCapacity = CityDefence.Capacity(CurrentCityId);
        // Has to come before the layout, because it sets ItemToDefendHeight, by which everything
        // below moves down.
        ShowItemToDefend();
        var top = SplitLine.rect.Bottom + SpaceBetweenSplitLineAndDetailTip + ItemToDefendHeight;
        // The lower edge stays at ContentBottom: a row of 40 moves the top down by 40 and takes 40
        // from the height.
        HideTroopsDetailTip.rect = new(HideTroopsDetailTip.rect.X, top, HideTroopsDetailTip.rect.Width, ContentBottom - top);
        FitGatePicture(top);
        GoToState(StateOfCity());
        // The panel shows what is known at once, and once more when the inventory has come. The
        // flag is cleared before the request, so that the second SetData doesn't ask again unless
        // the flag has been set anew.
        if (!MyItems.Instance.NeedUpdate) return;
        MyItems.Instance.NeedUpdate = false;
        MyItems.Instance.getInventoryData(() => { if (shown) SetData(); });
    }

    /// <summary>A castle that grows has room for more.</summary>
    protected override object?[] Now => [CityDefence.Capacity(CurrentCityId)];

    protected override void ShowNow()
    {
        // Set before the state is told, so that it can already read the new capacity when it
        // answers as it does to a changed count.
        DefenseCapacity = CityDefence.Capacity(CurrentCityId);
        OnSelectiveDefenseCountChanged();
    }

    /// <summary>The row above takes room from the picture, not from the text.</summary>
    private void FitGatePicture(float top)
    {
        var (style, whole) = (HideTroopsDetailTip.mystyle, gatePlace);
        // With a gateRoom of 200 and a row of 50, room is 150 and the picture shrinks to 150/200,
        // or 0.75, of its full size; a height of 160 becomes 120 and starts 15 below top. The
        // sizes come from the values that Init measured, not from the present rect, so repeated
        // calls don't shrink it further.
        var room = gateRoom - ItemToDefendHeight;
        var (width, height) = (whole.Width * room / gateRoom, whole.Height * room / gateRoom);
        // The padding loses as much as the tip's top has moved down, so the text stays where it
        // was.
        style.Padding = style.Padding with { Top = room };
        GatePicture.rect = new(whole.X + (whole.Width - width) / 2, top + (room - height) / 2, width, height);
    }

    private void ShowItemToDefend()
    {
        var item = ServerSettingUtils.GetItemToDefendId();
        ItemToDefend.SetVisible(item >= 1);
        // An id below 1 means that there is no item. The height then goes back to 0, and the
        // layout closes the gap.
        ItemToDefendHeight = item >= 1 ? ItemToDefend.rect.Height : 0;
        if (item < 1) return;
        ItemToDefend.SetItemId(item);
        ItemToDefend.rect.Y = SplitLine.rect.Bottom;
    }

    /// <summary>Says how things stand, on a ground that goes with the colour.</summary>
    internal void ShowDetailTip(string text, FontColor color, string ground, string picture)
    {
        HideTroopsDetailTip.txt = Datas.getArString(text);
        HideTroopsDetailTip.SetNormalTxtColor(color);
        HideTroopsDetailTip.setBackground(ground, TextureType.DECORATION);
        GatePicture.setBackground(picture, TextureType.DECORATION);
    }

    internal void DrawDetailTip()
    {
        // The tip comes first, because its background would otherwise cover the picture, which
        // lies in the tip's top padding.
        HideTroopsDetailTip.Draw();
        GatePicture.Draw();
    }

    /// <summary>
    /// The order decides. An open gate is Unhiding whatever else is known of the city, and a
    /// deployment that is going on goes before a defence that already stands, so a city with both
    /// shows the deployment.
    /// </summary>
    private StateType StateOfCity() =>
        !CityDefence.IsHiding(CurrentCityId) ? StateType.Unhiding
        : SelectiveDefenseQueueMgr.Instance.First(CurrentCityId) != null ? StateType.HidingDeploying
        : Castle.Instance.HasSelectiveDefenseByCityId(CurrentCityId) ? StateType.HidingDefense
        : StateType.HidingNoDefense;

    public void GoToState(StateType type)
    {
        // Going to the state that is already current leaves and enters it again; SetData relies on
        // this to refresh a state whose city or numbers have changed.
        currentState?.OnExit();
        currentState = states[type];
        currentState.OnEnter();
    }

    public override void Draw()
    {
        if (currentState == null) return;
        // The group makes the panel's corner the origin, so the widgets' rects count from there.
        // Each BeginGroup needs its EndGroup, which is why the check for a state comes before it.
        Gui.Current.BeginGroup(rect);
        currentState.Draw();
        Gui.Current.EndGroup();
    }

    public override void Update() => currentState?.Update();

    /// <summary>To be called when the castle has been left.</summary>
    public void Clear()
    {
        shown = false;
        // The state stays current, so unless Init runs in between, the next SetData calls OnExit
        // on it a second time. A state's OnExit must bear that.
        currentState?.OnExit();
    }
}
