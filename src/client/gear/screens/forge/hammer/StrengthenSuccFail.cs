/*
 * Announces the result of a blow in a frame that unfolds, stays and hides itself. SetMight fills
 * in the number and SetSuccessOrFail the rest, then starts the animation, so the might is best set
 * first, as StrengthenTab does. Unfold is also used by that tab for its toast.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells over the whole forge whether a blow has hit.</summary>
public sealed class StrengthenSuccFail : UIObject
{
    private const float Opens = 1.2f, Stays = 1;
    private static readonly RectF Open = new(0, 300, 640, 390);

    public Label frameBackground = null!, succEffectBG = null!, succFailPicLH = null!, succFailPicRH = null!, succFailText = null!, bottomText = null!, mightText = null!;

    public override void Init()
    {
        base.Init();
        GearManager.Instance.SetImage(succEffectBG, "StrengthenSuccessBG");
        foreach (var side in (ReadOnlySpan<Label>)[succFailPicLH, succFailPicRH]) side.setBackground("StrengthenSuccess", TextureType.GEAR);
        SetVisible(false);
    }

    /// <summary>
    /// The text stays until the next call, so it has to be set for each result.
    /// </summary>
    public void SetMight(int might) => mightText.txt = $"{Datas.getArString("Common.Might")} +{_Global.NumFormat(might)}";

    public void SetSuccessOrFail(bool success)
    {
        SetVisible(true);
        succEffectBG.SetVisible(success);
        succFailText.txt = Datas.getArString(success ? "Gear.LvUpSuccessPopTitle" : "Gear.LvUpFailPopTitle");
        bottomText.txt = Datas.getArString(success ? "Gear.LvUpSuccessPopDesc" : "Gear.LvUpFailPopDesc");
        SoundMgr.Instance.PlayRelativeToGear(success ? "WYX_4_GearUp_Success_v01" : "WYX_5_GearUp_Fail_v01");
        // The full size is put back before each unfolding, so that it does not start from whatever
        // rect the last one left.
        rect = Open;
        Unfold(this);
    }

    /// <summary>Opens from its middle line, stays a moment, and is hidden.</summary>
    internal static void Unfold(UIObject it) =>
        BothwayExtendAnim.StartAnim(it, BothwayExtendAnim.ExtendStyle.UpDown, Opens, () => TimeStayAnimation.StartAnim(it, Stays, () => it.SetVisible(false)));

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // The frame comes first and the might last, so the texts lie over the pictures.
        foreach (var part in (ReadOnlySpan<Label>)[frameBackground, succEffectBG, succFailPicLH, succFailPicRH, succFailText, bottomText, mightText]) part.Draw();
        Gui.Current.EndGroup();
    }
}
