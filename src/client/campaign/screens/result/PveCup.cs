/*
 * Adds a turning light to the blow-up animation of BlowUpLabel. Begin plays the sound and starts
 * the animation, End makes the light visible, and Update turns it once the state is OVER. Init has
 * to come first, as it hides the light and hands it to m_rotate.
 */
namespace Highmarch.Client;

/// <summary>The cup for a new record, with a light that turns behind it.</summary>
public sealed class PveCup : BlowUpLabel
{
    public enum LIGHT_TYPE { NONE, LIGHT, DARK }

    public Label? cupLight;
    public float rotateSpeed = 2, alphaSpeed = 1;

    private readonly Rotate m_rotate = new();

    public LIGHT_TYPE lightType { get; private set; }

    public override void Init()
    {
        base.Init();
        lightType = LIGHT_TYPE.NONE;
        if (cupLight == null) return;
        cupLight.setBackground("payment_light", TextureType.DECORATION);
        cupLight.SetVisible(false);
        m_rotate.init(cupLight, EffectConstant.RotateType.LOOP, Rotate.RotateDirection.CLOCKWISE, 0, 0);
        m_rotate.playEffect();
    }

    public override void Begin()
    {
        SoundMgr.Instance.PlayEffect("wyx_pve_newrecord", TextureType.AUDIO_PVE);
        // The state is set here directly; the Begin of the base class is not called.
        labelState = LABEL_STATE.BLOW_UP;
    }

    public override void Update()
    {
        base.Update();
        if (labelState == LABEL_STATE.OVER) m_rotate.updateEffect();
    }

    public override void End()
    {
        base.End();
        cupLight?.SetVisible(true);
        lightType = LIGHT_TYPE.LIGHT;
    }

    public override void Draw()
    {
        if (!visible) return;
        // The cast drops the fraction, so a rotateSpeed of 2.9 turns like 2 and one of 0.5 gives
        // 0.
        m_rotate.rotateMultiple = (int)rotateSpeed;
        // Painted before the base class draws, so the light lies behind the cup.
        if (cupLight is { visible: true }) m_rotate.drawItems();
        base.Draw();
    }
}
