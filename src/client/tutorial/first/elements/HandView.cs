/*
 * Swings a picture back and forth inside its rect along the axis it points in, and centres it on
 * the other. FixedUpdate advances the clock and the offset, while Draw first fetches a moving
 * target's rect and works out the room again. Init must choose the picture before it measures,
 * because that room is the rect's size less the picture's.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hand that swings towards what is to be tapped, once a second.</summary>
public sealed class HandView : UIElement
{
    public const int Right = 0, Up = 1, Left = 2, Down = 3;

    private const float loopTime = 1;
    private static readonly string[] Pictures = ["reaching_right", "reaching_up", "reaching_left", "reaching_down"];

    private ITexture? hand;
    private float hx, hy, dtime, TX, TY;

    public int pos { get; private set; }

    [Live] public Func<RectF>? RectGen { get; set; }

    public void Init(ElementVO record)
    {
        rect = record.rect;
        RectGen = record.genRect;
        Point(record.getInt("pos"));
        priv_recalcRect();
    }

    public void Point(int way)
    {
        // Asking for the same direction again keeps the swing going instead of starting it over.
        if (hand != null && pos == way) return;
        pos = way;
        if (pos >= 0 && pos < Pictures.Length) hand = TextureMgr.Instance.LoadTexture(Pictures[pos], TextureType.FTE);
        // Up and Left begin half a round in, where the share is 1, at the lower or right end, so
        // their first movement also goes the way they point.
        dtime = pos is Up or Left ? loopTime / 2 : 0;
    }

    /// <summary>How far the hand is on its way there and back: from 0 to 1 to 0 in each round.</summary>
    public static float funcTime(float cur, float total)
    {
        // With a total of 1, 0.25 gives 0.5 on the way there and 0.75 gives 1.5, turned into 0.5
        // on the way back.
        var there = cur % total * 2 / total;
        return there <= 1 ? there : 2 - there;
    }

    public override void FixedUpdate()
    {
        dtime += Clock.FixedStep * Stage.Current.Clock.Stride;
        calcXY();
    }

    public override void Draw()
    {
        if (!visible || hand == null) return;
        if (RectGen != null)
        {
            rect = RectGen();
            // The target may have changed its size, and the offsets depend on it.
            priv_recalcRect();
        }
        var gui = Gui.Current;
        using var beside = gui.Beside();
        gui.BeginGroup(rect);
        drawTexture(hand, hx, hy);
        gui.EndGroup();
    }

    public override void focusCamera(float cx, float by) => rect.X = cx - rect.Width / 2;

    private void priv_recalcRect()
    {
        if (hand == null) return;
        (TX, TY) = (rect.Width - hand.Size.X, rect.Height - hand.Size.Y);
        if (pos is Right or Left) hy = TY / 2;
        else hx = TX / 2;
        calcXY();
    }

    private void calcXY()
    {
        var share = funcTime(dtime, loopTime);
        if (pos is Right or Left) hx = TX * share;
        else if (pos is Up or Down) hy = TY * share;
    }
}
