/*
 * Sets up, places and draws the header of a full screen. Init comes first: it binds the buttons,
 * loads their pictures, places the parts and leaves the header with its back button, no stars and
 * no store parts. After that the screen sets its title, motif or leftHandler. Update only steps
 * the gem animation, while Draw also brings the gem count up to date before it draws the label.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The bar on top of full screens: the way back or a button of the screen's own, the title with its stars, the gems and the way to more.</summary>
public sealed partial class MenuHead : UIObject
{
    public const int BACK_BUTTON_MOTIF_HOME = 0, BACK_BUTTON_MOTIF_ARROW = 1, BACK_BUTTON_MOTIF_OUTPOST = 2;
    public const int TITILE_X = 170, STAR_WIDTH = 25, STAR_OFFSET = 14;

    private const string Home = "button_home";

    // One for all headers, so that making one costs nothing.
    private static readonly Action CloseTop = () => MenuMgr.Instance.PopMenu("");

    public Label? l_title;
    public Button? btn_back, btn_getmore, btn_left;
    public Label? l_gem;
    public Tile? backTile;
    public Label? l_star1, l_star2, l_star3;
    public GemsAnimation? gemAnimation;
    /// <summary>
    /// Read when Init places the gem label; a change after that does not move the number.
    /// </summary>
    public Vector2 l_gemsOffset = new(-70, 4);
    private Action? _leftCallBack;

    public override void Init()
    {
        base.Init();
        if (btn_getmore != null)
        {
            setPaymentContentsVisible(true);
            btn_getmore.txt = Datas.getArString("Common.GetMore");
            btn_getmore.OnClickWithParam = buttonHandle;
            btn_getmore.mystyle.Border = default;
            btn_getmore.gemsChangeToGreen();
            gemAnimation?.UpdateGemsDefaultRect(btn_getmore.rect);
        }
        // Bound once to _leftHandler, which takes the callback at the moment of the click. A
        // screen can thus change leftHandler later without touching the button.
        btn_left?.OnClickWithParam = _leftHandler;
        // Goes through the setter, which hides btn_left and shows btn_back. A screen has to set
        // its own handler after Init, or it is lost here.
        leftHandler = null;
        backTile = TextureMgr.Instance.BackgroundSpt.GetTile("bg_ui_second_layer");
        backTile.rect = new(0, 0, 640, rect.Height);
        if (btn_back != null)
        {
            SetBackPictures(Home + "_normal", Home + "_down");
            btn_back.mystyle.Overflow = btn_back.mystyle.Overflow with { Right = -30 };
            btn_back.OnClick = CloseTop;
        }
        Place();
        foreach (var star in Stars)
        {
            star?.setBackground("icon_quest_recommend", TextureType.ICON);
            star?.SetVisible(false);
        }
        l_title?.SetFont(FontSize.Font_25, FontType.GEORGIAB);
        l_title?.SetNormalTxtColor(FontColor.Title);
        HideOffer();
    }

    private Label?[] Stars => [l_star1, l_star2, l_star3];

    private void Place()
    {
        var large = _Global.IsLargeResolution();
        // Both buttons get the same size and height on the bar, but only btn_back is moved to x =
        // 2; btn_left keeps the x it came with.
        foreach (var button in (Button?[])[btn_back, btn_left])
            button?.rect = new(button == btn_back ? 2 : button.rect.X, 2, large ? 92 : 105, 64);
        btn_left?.mystyle.Overflow = btn_left.mystyle.Overflow with { Right = -30 };
        // Both forms end at the same right edge: 483 + 155 and 468 + 170 are 638, 2 short of the
        // 640 of the background.
        btn_getmore?.rect = large ? new(483, 2, 155, 64) : new(468, 2, 170, 64);
        if (l_gem == null) return;
        l_gem.rect = new(large ? 575 : 570, 10, 70, 48);
        l_gem.SetFont(FontSize.Font_18);
        l_gem.mystyle.Border = l_gem.mystyle.Border with { Left = 96 };
        l_gem.mystyle.ContentOffset = l_gemsOffset;
        l_gem.setBackground("chrome_gems", TextureType.ICON);
    }

    public override void Update() => gemAnimation?.Update();

    public override void Draw()
    {
        // Leaves before BeginGroup, so that each group opened is also closed. Inside the group the
        // parts' places count from the header's corner.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        DrawBackGround();
        l_title?.Draw();
        btn_back?.Draw();
        // Runs before l_gem is drawn, so a changed count shows in this same draw.
        updateGold();
        btn_getmore?.Draw();
        l_gem?.Draw();
        btn_left?.Draw();
        gemAnimation?.Draw();
        l_star1?.Draw();
        l_star2?.Draw();
        l_star3?.Draw();
        DrawOffer();
        Gui.Current.EndGroup();
    }

    public void DrawBackGround()
    {
        // Before Init there is no tile, and the other parts are drawn without a background.
        if (backTile is { IsValid: true }) backTile.Draw();
    }

    public void setTitle(string s)
    {
        l_title?.txt = s;
        updateGold();
    }

    /// <summary>Shows a name with the level behind it, and a star for each level of prestige.</summary>
    public void setTitle(string name, int level, int pLevel)
    {
        // The text goes in first, because resetTitlePosition measures its width to place the
        // stars.
        setTitle(_Global.WithLevel(name, level));
        resetTitlePosition(pLevel);
    }

    public string getTitle() => l_title?.txt ?? "";

    /// <summary>The stars stand left of the centred text, which makes room for half of them.</summary>
    public void resetTitlePosition(int pLevel)
    {
        // Moves the title right by half the width of the stars and their gap of 5. Level 0 gives
        // 170, level 1 gives 170 + 30 / 2 = 185, level 3 gives 170 + (28 + 25 + 5) / 2 = 199.
        if (l_title != null) l_title.rect.X = TITILE_X + (pLevel < 1 ? 0 : ((pLevel - 1) * STAR_OFFSET + STAR_WIDTH + 5) * 0.5f);
        if (pLevel >= 1 && l_title != null && l_star1 != null)
        {
            // Finds the left end of the centred text, then goes back by one star and 5. With the
            // title at 199, 300 wide, a text of 100 and a star of 25, that is 199 + 150 - 50 - 25
            // - 5 = 269; the others stand at 255 and 241, overlapping since the step is less than
            // a star.
            l_star1.rect.X = l_title.rect.X + l_title.rect.Width / 2 - l_title.GetWidth() / 2 - l_star1.rect.Width - 5;
            l_star2?.rect.X = l_star1.rect.X - STAR_OFFSET;
            l_star3?.rect.X = l_star1.rect.X - 2 * STAR_OFFSET;
        }
        setStar1Visible(pLevel > 0);
        setStar2Visible(pLevel > 1);
        setStar3Visible(pLevel > 2);
    }

    public void setStar1Visible(bool visible) => l_star1?.SetVisible(visible);
    public void setStar2Visible(bool visible) => l_star2?.SetVisible(visible);
    public void setStar3Visible(bool visible) => l_star3?.SetVisible(visible);

    /// <summary>A button of the screen's own in place of the way back; none brings that one again.</summary>
    public Action? leftHandler
    {
        set
        {
            // Exactly one of the two buttons is made visible, depending on whether there is a
            // callback.
            _leftCallBack = value;
            btn_left?.SetVisible(value != null);
            btn_back?.SetVisible(value == null);
        }
    }

    public void _leftHandler(object? clickParam) => _leftCallBack?.Invoke();
    public void setBackBtnDisabled(bool disabled) => btn_back?.SetDisabled(disabled);

    public void setBackButtonMotif(int motif)
    {
        string? name = motif switch
        {
            BACK_BUTTON_MOTIF_HOME => Home,
            BACK_BUTTON_MOTIF_ARROW => "button_back2",
            BACK_BUTTON_MOTIF_OUTPOST => "button_minimap",
            _ => null,
        };
        // An unknown motif gives no name and leaves the pictures as they are.
        if (name != null) SetBackPictures(name + "_normal", name + "_down");
    }

    public void updateButtonBackGround()
    {
        // Puts the home picture back when the button has none, whichever motif was set before. As
        // updateGold calls it, a picture that fails to load is asked for again in the next draw
        // that shows the gems.
        if (btn_back is { mystyle.Normal.Background: null }) setBackButtonMotif(BACK_BUTTON_MOTIF_HOME);
    }

    /// <summary>Locks the way back: nobody leaves while the wheel turns.</summary>
    public void wheelGameRollStart()
    {
        // The pressed picture serves for both states, so the button looks held down while it is
        // locked.
        SetBackPictures(Home + "_down", Home + "_down");
        setBackBtnDisabled(true);
    }

    public void wheelGameRollEnd()
    {
        // Brings back the home picture, not the one from before the roll; a screen with another
        // motif has to set it again.
        setBackButtonMotif(BACK_BUTTON_MOTIF_HOME);
        setBackBtnDisabled(false);
    }

    private void SetBackPictures(string normal, string down)
    {
        if (btn_back == null) return;
        btn_back.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(normal, TextureType.BUTTON);
        btn_back.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(down, TextureType.BUTTON);
    }
}
