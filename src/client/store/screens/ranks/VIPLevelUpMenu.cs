/*
 * Announces a new rank with a sound, a turning light and the list of its benefits. Init prepares
 * texts, rotation and drawing order once; OnPush reads the level and fills the list. Update moves
 * both the list and the light.
 */
namespace Highmarch.Client;

/// <summary>The ruler has a higher rank: what it gives.</summary>
public sealed class VIPLevelUpMenu : PopMenu
{
    public Label l_vipBG = null!, l_light = null!, l_flow = null!, l_Title = null!, l_lightBackTop = null!,
        l_levelBg = null!, l_Level = null!, l_bg = null!, l_line = null!, l_getVip = null!, l_vipIcon = null!;
    /// <summary>
    /// Read in Init, so a later change does not reach the rotation.
    /// </summary>
    public float rotateSpeed = 10;
    public ScrollView scrollView_CurVip = null!;
    public VIPItem vipItem = null!;

    private UIObject[] parts = [];
    private readonly Rotate m_rotate = new();

    public override void Init()
    {
        base.Init();
        scrollView_CurVip.Init();
        // The rotation is bound to its label first, then given its speed, then started.
        m_rotate.init(l_lightBackTop, EffectConstant.RotateType.LOOP, Rotate.RotateDirection.CLOCKWISE, 0, 0);
        m_rotate.rotateMultiple = rotateSpeed;
        m_rotate.playEffect();
        l_Title.txt = Datas.getArString("Common.VIPLvUp_Title");
        l_getVip.txt = Datas.getArString("Common.VIPLvUp_Desc");
        parts = [l_vipIcon, l_Title, l_levelBg, l_Level, l_bg, l_line, scrollView_CurVip, l_getVip];
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        SoundMgr.Instance.PlayEffect("end_construction", TextureType.AUDIO);
        var level = _Global.INT32((param as HashObject)?["vipLevel"]);
        l_Level.txt = Datas.GetFormattedString("Common.PlayerInfo_VIP_SubTitle", level);
        VIPBenefits.Show(scrollView_CurVip, vipItem, level);
    }

    public override void Update()
    {
        scrollView_CurVip.Update();
        m_rotate.updateEffect();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollView_CurVip.clearUIObject();
    }

    public override void DrawItem()
    {
        l_flow.Draw();
        l_vipBG.Draw();
        l_light.Draw();
        // Draws l_lightBackTop, which is missing from parts for that reason. The light thus lies
        // above the backgrounds and below the texts.
        m_rotate.drawItems();
        foreach (var part in parts) part.Draw();
    }
}
