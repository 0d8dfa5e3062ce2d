/*
 * Presents a newly won hero with his portrait, name and a light that turns behind the panel.
 * Announce swaps it in for HeroGift. Init wires the button and starts the light, OnPush fills in
 * the hero, and Update and DrawItem keep light and portrait going until the button pops the
 * screen.
 */
namespace Highmarch.Client;

/// <summary>A new hero has come.</summary>
public sealed class HeroUnlock : WYXMenu
{
    public Label screenBackground = null!, lightBackground = null!, panelBackground = null!, heroName = null!, description = null!;
    public HeroPortrait portrait = null!;
    public Button buttonOK = null!;
    public float speed = 1;

    private readonly Rotate effectRotate = new();

    /// <summary>Shows a hero who has just been won, in place of the screen with his gifts.</summary>
    public static void Announce(object? hero)
    {
        // The gift screen closes in any case; a null or anything else that isn't a HeroInfo just
        // opens nothing after it.
        MenuMgr.Instance.PopMenu("HeroGift");
        if (hero is HeroInfo) MenuMgr.Instance.PushMenu("HeroUnlock", hero, "trans_zoomComp");
    }

    public override void Init()
    {
        base.Init();
        buttonOK.BeOnlyAnswer();
        buttonOK.changeToBlueNew();
        buttonOK.OnClick = () => MenuMgr.Instance.PopMenu("HeroUnlock");
        effectRotate.init(lightBackground, EffectConstant.RotateType.LOOP, Rotate.RotateDirection.CLOCKWISE, 0, 0);
        effectRotate.playEffect();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Without a hero the portrait and the texts stay as they were, and no sound plays.
        if (param is not HeroInfo hero) return;
        portrait.Show(hero);
        heroName.txt = portrait.HeroName;
        description.txt = Datas.GetFormattedString("Common.HeroSummonedDesc", hero.Name);
        SoundMgr.Instance.PlayEffect("wyx_hero_heropopup", TextureType.AUDIO_HERO);
    }

    public override void Update()
    {
        base.Update();
        // Set again in each frame, so a changed speed takes effect while the light is turning.
        effectRotate.rotateMultiple = speed;
        effectRotate.updateEffect();
        portrait.Update();
    }

    public override void DrawItem()
    {
        screenBackground.Draw();
        // Init handed lightBackground to the effect, so the light is drawn here, behind the panel,
        // and isn't in the list below.
        effectRotate.drawItems();
        foreach (var part in (ReadOnlySpan<UIObject>)[panelBackground, portrait, heroName, description, buttonOK]) part.Draw();
    }
}
