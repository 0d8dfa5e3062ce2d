namespace Highmarch.Client;

// Its widgets. Layout files and the tutorial know them by these names.
public sealed partial class MainChrom
{
    // The top bar.
    public Label? topBg, bottomBg, resourceBg, userName, might, crown, cityName, citycoord, cityBack, citiesNoteBack, citiesNote, l_city;
    public Label? gold, food, lumber, stone, steel, roziri, money, gemIcon, time, timeLeft;
    public ComposedUIObj? resourceCom;
    public PercentBar? xpBar;
    public Button? btnHome, btnRes, btnMoney, btnCities, btnBRIX, btnSwitchView, btnPopUp, btnStatePopup;
    public FlickerLabel? btnPopUpLight;

    // The chat's last lines.
    public Button? chatText, btnChat;
    public Label? chatText1, chatText2, chatIcon1, chatIcon2;

    // The urgent notice.
    public Label? noticeRow, noticeIcon;
    public Button? noticeButton;

    /// <summary>The light that crosses the gems.</summary>
    public GemsAnimation? gemsAnimation;

    // The queues.
    public Button? btnBuildQueue, btnTrain, btnMarch, btnExplore, btnShowList;

    // Entries that come and go.
    public Button? btnDailyLogin, btnWheelGame, btnThirdPartyPayment, btnMistExpedition, btnNewRecallEvent, btnSeasonPass, btnBeginner, btnUniversalOffer, btnEventCenter;
    public Label? labelDailyLogin, labelSeasonPassTimer, labelBeginnerTimer, labelOfferTimer;
    public SimpleLabel? lbWheelGameLessTime, btnNewRecallEventRed;
    public SimpleLabel dailyLoginRedDot = new(), sl_MergeServerCircle = new(), sl_MergeServerArrow1 = new(), sl_MergeServerArrow2 = new();

    // Larger parts.
    public CoordinateBar? coordinateBar;
    public BuffIcon? buffObj;
    public WorldMapBuff? worldMapBuff;
    public LoadingLabel? waitingLabel;
    public MoveMapLoadingLabel? moveMapLoadingLabel;
}
