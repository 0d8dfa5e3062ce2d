using Highmarch.Engine;

namespace Highmarch.Client;

// Where the parts lie, and how the claim button draws the eye.
public sealed partial class MissionBalloon
{
    private const string Explosion = "tongyongbaopo000";
    private const int ExplosionFrames = 6;
    private const float PulseSize = 0.1f, BeforeEntrance = 0.5f;

    public AnimationLabel? animLabel;
    public int animSize = 200;
    public float noticeAnimRate = 5;

    // Public, as copies take over only what files can set.
    public RectF balloonRelativeRect, buttonDetailRelativeRect, buttonClaimRelativeRect;

    private RectF initialRect;
    private bool rectUpdated, startsEntrance, noticeClaimButton = true;
    private float timeElapsed;
    /// <summary>The place that the overlay has given, and what was made of it for this text.</summary>
    private RectF given, taken;
    private string? fitted;

    /// <summary>The balloon's place as parts of the panel's size: "{x, y, w, h}".</summary>
    public string balloonRelative { set => Take(out balloonRelativeRect, value); }
    /// <summary>A button's place; below 0 it is counted from the panel's right or lower edge.</summary>
    public string buttonDetailRelative { set => Take(out buttonDetailRelativeRect, value); }
    /// <inheritdoc cref="buttonDetailRelative"/>
    public string buttonClaimRelative { set => Take(out buttonClaimRelativeRect, value); }

    /// <summary>How large the claim button is, about its centre.</summary>
    [Live]
    public float buttonScaler
    {
        get => initialRect.Width == 0 ? 1 : (buttonClaim?.rect.Width ?? 0) / initialRect.Width;
        set => buttonClaim?.rect = new(initialRect.X - (value - 1) / 2 * initialRect.Width,
            initialRect.Y - (value - 1) / 2 * initialRect.Height, initialRect.Width * value,
            initialRect.Height * value);
    }

    private void Take(out RectF place, string text)
    {
        place = CastStringToTexture.CastToRect(text);
        rectUpdated = true;
    }

    /// <summary>A text that needs more lines than its place has, as in the corner of a wide window, makes the balloon grow upwards.</summary>
    private void Arrange()
    {
        if (!rectUpdated && rect == taken && balloon?.txt == fitted) return;
        if (rect != taken) given = rect;
        (rectUpdated, fitted, rect) = (false, balloon?.txt, given);
        var place = new RectF(balloonRelativeRect.X * rect.Width, balloonRelativeRect.Y * rect.Height,
            balloonRelativeRect.Width * rect.Width, balloonRelativeRect.Height * rect.Height);
        var more = balloon == null ? 0 : Math.Max(0, HeightOfText(balloon, place.Width) - place.Height);
        balloon?.rect = place with { Height = place.Height + more };
        buttonDetail?.rect = FromEdges(buttonDetailRelativeRect, more / 2);
        buttonClaim?.rect = initialRect = FromEdges(buttonClaimRelativeRect, more / 2);
        rect = taken = new(given.X, given.Y - more, given.Width, given.Height + more);
        head?.rect.Y = (rect.Height - head.rect.Height) / 2;
        if (status != Status.ANIMATING) innerTrans = new(IsFolded ? -rect.Width : 0, 0);
    }

    private static float HeightOfText(Button balloon, float width)
    {
        var height = 0f;
        UIElementMgr.Measured(() => height = _Global.CalcTextHeight(balloon.mystyle, balloon.txt, width));
        return height;
    }

    private RectF FromEdges(RectF place, float lower) =>
        place with { X = place.X < 0 ? rect.Width + place.X : place.X, Y = (place.Y < 0 ? rect.Height + place.Y : place.Y) + lower };

    /// <summary>A reward that waits draws the eye, until the first one has made its entrance.</summary>
    private void MoveButton()
    {
        if (startsEntrance)
        {
            startsEntrance = false;
            After(BeforeEntrance, PlayButtonExpandAnim);
        }
        timeElapsed += Stage.Current.Clock.Delta;
        if (noticeClaimButton && status == Status.UNFOLDED && buttonClaim is { visible: true }) buttonScaler = 1 + PulseSize * MathF.Sin(timeElapsed * noticeAnimRate);
    }

    private void PlayButtonExpandAnim()
    {
        updateBalloonButton(lastQuest.isFinish);
        buttonScaler = 1;
        noticeClaimButton = false;
    }

    private void InitExplosion()
    {
        if (animLabel == null) return;
        animLabel.Init(Explosion, ExplosionFrames, AnimationLabel.LABEL_STATE.OVER);
        animLabel.OnAnimationOver = () =>
        {
            Fold(FoldingDirection.LEFT);
            unfoldAfterQuestUpdated = true;
        };
    }

    private void Explode()
    {
        if (animLabel == null || buttonClaim == null) return;
        var at = rect.Position + buttonClaim.rect.Center;
        animLabel.rect = new(at.X - animSize / 2f, at.Y - animSize / 2f, animSize, animSize);
        animLabel.Start();
    }

    public override void Draw()
    {
        Arrange();      // the overlay may have been laid out since
        base.Draw();
        animLabel?.Draw();
    }
}
