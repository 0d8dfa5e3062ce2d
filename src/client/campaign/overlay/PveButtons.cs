/*
 * Buttons that pair a number with a sign: the base class dresses and draws the two, and each
 * subclass supplies its textures, the way its number is written and what a press does. Init has to
 * run before a press has any effect, because Dress is what hooks handleClick to the button.
 * SetData touches only the text, so it can be called again whenever the number changes.
 */
namespace Highmarch.Client;

/// <summary>A number on a button with its sign. The signs of the scenes show the same numbers, so the overlay's own layout has none of these.</summary>
public abstract class PveButton : UIObject
{
    public Button? back;

    protected abstract Label? Sign { get; }

    /// <summary>
    /// With null for active the pressed state takes the normal picture, so a press changes nothing
    /// to see. Button and sign may each be absent; the other is still dressed.
    /// </summary>
    protected void Dress(string normal, string? active, string sign, string type)
    {
        back?.Init();
        back?.setNorAndActBG(normal, active ?? normal);
        back?.OnClick = handleClick;
        Sign?.Init();
        Sign?.setBackground(sign, type);
    }

    public abstract void handleClick();

    public override void Update() { }

    public override void Draw()
    {
        back?.Draw();
        // Drawn after the button, or the button would cover it.
        Sign?.Draw();
    }
}

public sealed class PveStar : PveButton
{
    public Label? star;

    protected override Label? Sign => star;
    public override void Init() => Dress("button_score_bg", null, "BIGstar", TextureType.ICON);
    public void SetData(int starNum) => back?.txt = Text(starNum);
    public override void handleClick() => PveController.Instance.CheckLevelUp();
}

public sealed class PveStamina : PveButton
{
    public Label? bottleIcon;

    protected override Label? Sign => bottleIcon;
    public override void Init() => Dress("button_switch_small_R", null, "stamina", TextureType.ICON);
    public void SetData(int staminaNum) => back?.txt = "X" + Text(staminaNum);
    public override void handleClick() => CampaignSigns.OpenPotions();
}

public sealed class PveScore : PveButton
{
    public Label? scoreIcon;

    protected override Label? Sign => scoreIcon;
    public override void Init() => Dress("button_score_bg", null, "button_score_chapter", TextureType.BUTTON);
    public void SetData(int scoreNum) => back?.txt = _Global.NumFormat(scoreNum);
    public override void handleClick() => CampaignSigns.Open(CampaignSigns.RANK_SLOT);
}
