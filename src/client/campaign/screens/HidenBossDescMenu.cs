/*
 * Shows a locked boss as a dark shape before a turning light, with the stars that the player has
 * and needs. Init dresses what is the same for each boss and starts the light; OnPush fills in
 * name, picture and count from its Argument. Update turns the light, and DrawItem paints from the
 * sheet upwards, so the order of its calls decides what covers what.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A boss whom the player has not unlocked yet: a shape, and how many stars are missing.</summary>
public sealed class HidenBossDescMenu : WYXMenu
{
    /// <param name="Stars">The player has so many of those that he needs.</param>
    public sealed record Argument(int Stars, int Needed, string BossName, string BossIcon);

    public Label? back, light, topLine, bottomLine, bossIcon, nameBack, bossName, star, desc1, desc2;
    public RectF framRect = new(60, 190, 520, 560);
    public Color myColor = new(0.12f, 0.12f, 0.16f);
    public float rotateSpeed = 5;

    private readonly PaperSheet sheet = new();
    private readonly Rotate turns = new();

    /// <summary>
    /// The ground comes from the PaperSheet instead, through DrawMask and DrawItem.
    /// </summary>
    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        sheet.Init();
        foreach (var (part, picture) in ((Label?, string)[])
            [(back, "hiddenboss-unlock-bg"), (topLine, "Black_Gradients"), (bottomLine, "100_06"), (light, "payment_light"), (nameBack, "hiddenbossname")])
                part?.setBackground(picture, TextureType.DECORATION);
        star?.setBackground("BIGstar", TextureType.ICON);
        desc2?.txt = Datas.getArString("Campaign.HiddenBoss_Unlock_Text3");
        btnClose?.OnClick = () => MenuMgr.Instance.PopMenu("HidenBossDescMenu");
        if (light != null) turns.init(light, EffectConstant.RotateType.LOOP, Rotate.RotateDirection.CLOCKWISE, 0, 0);
        turns.playEffect();
    }

    public override void OnPush(object? param)
    {
        checkIphoneXAdapter();
        PlayModalOpen();
        // Without an Argument the menu still opens, but count, name and picture stay as they were.
        if (param is not Argument told) return;
        desc1?.txt = $"({Text(told.Stars)}/{Text(told.Needed)})";
        bossName?.txt = Datas.getArString(told.BossName);
        // A boss whose picture is not found gets the general one.
        bossIcon?.Background = TextureMgr.Instance.FindPicture(told.BossIcon) ?? TextureMgr.Instance.LoadTexture("potrait_NoPic", TextureType.PVEBOSS);
    }

    public override void Update()
    {
        base.Update();
        // Passed on in each frame, so a change of rotateSpeed takes effect while the light turns.
        turns.rotateMultiple = rotateSpeed;
        turns.updateEffect();
    }

    public override void DrawMask() => sheet.Dim();

    public override void DrawItem()
    {
        sheet.Draw(framRect);
        back?.Draw();
        turns.drawItems();
        topLine?.Draw();
        bottomLine?.Draw();
        var gui = Gui.Current;
        var saved = gui.Color;
        // The tint turns the picture into a shape, yet keeps the alpha in force so that it fades
        // together with the rest. The old colour has to return before the name and the star are
        // drawn.
        gui.Color = myColor with { A = saved.A };
        bossIcon?.Draw();
        gui.Color = saved;
        foreach (var part in (ReadOnlySpan<UIObject?>)[nameBack, bossName, star, desc1, desc2, btnClose]) part?.Draw();
    }
}
