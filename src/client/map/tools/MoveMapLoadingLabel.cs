/*
 * Turns the wheel by 36 degrees about every 0.05 seconds, so ten steps make a full round; hidden,
 * it stands still.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A wheel that turns in steps while the player waits for tiles.</summary>
public sealed class MoveMapLoadingLabel : LoadingLabel
{
    private const float addAngle = 36, Step = 0.05f;

    private float frameTimeCtrl;

    public override void Init()
    {
        base.Init();
        aniLabel!.image = TextureMgr.Instance.LoadTexture("mapMoveLoad", TextureType.LOADING);
    }

    public override void Update()
    {
        if (!visible || aniLabel == null) return;
        frameTimeCtrl -= Stage.Current.Clock.Delta;
        if (frameTimeCtrl >= 0) return;
        aniLabel.rotateAngle = (aniLabel.rotateAngle + addAngle) % 360;
        // Added, not set, so lateness counts: from -0.01 the next wait is 0.04.
        frameTimeCtrl += Step;
    }
}
