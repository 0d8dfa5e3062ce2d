using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Recognises long presses, clicks and slides over the whole screen, and tells the receivers which touchables lie under the
/// pointer. Both count only while they are drawn.
/// </summary>
public sealed class GestureManager
{
    /// <summary>Where a page lies: it hears how a gesture goes on, and that it ends, also beside the picture and outside of the window.</summary>
    public static readonly RectF Everywhere = new(-1e6f, -1e6f, 2e6f, 2e6f);

    /// <summary>For so many GUI events after its last drawing a widget still hears gestures.</summary>
    private const int Alive = 5;

    private readonly List<Member<ITouchable>> mTouchables = [];
    private readonly List<Member<GestureReceiver>> mReceivers = [], hearing = [];
    private readonly List<ITouchable> mList = [];
    private readonly LongPressGesture longPress = new();
    private readonly ClickGesture click = new();
    private readonly SlideGesture slide = new();
    /// <summary>No long press has been told in this event yet: it swallows the slide that begins with it.</summary>
    private bool mCanInvoke = true;
    private long frame;

    public GestureManager()
    {
        longPress.Init();
        longPress.timeSpan = 0.5;
        longPress.OnLongPress = (_, held) =>
        {
            Tell(GestureEventType.LongPress, held);
            mCanInvoke = false;
        };
        longPress.OnLongPressRelease = (_, held) => Tell(GestureEventType.LongRelease, held);
        longPress.OnMove = (_, held) => Tell(GestureEventType.LongMove, held);
        click.Init(default);
        (click.Diff, click.ReleaseTime, click.doubleClickTimeSpan) = (6, 0.4, 0.8);
        click.Thing = () =>
        {
            Find();
            return mList.OfType<IDraggedThing>().FirstOrDefault()?.ThingId;
        };
        click.OnClicked = _ => Tell(GestureEventType.Clicked, null);
        click.OnDoubleClicked = _ => Tell(GestureEventType.DoubleClicked, null);
        slide.Init();
        slide.OnSlidePress = (_, data) =>
        {
            if (mCanInvoke) Tell(GestureEventType.SlidePress, data);
        };
        slide.OnSlide = (_, data) => Tell(GestureEventType.SlideMove, data);
        slide.OnSlideOver = (_, data) => Tell(GestureEventType.SlideOver, data);
    }

    public static GestureManager Instance => Stage.Current.One<GestureManager>();

    public bool Enable { get; set; } = true;

    /// <summary>Registering again brings a changed z-order into force.</summary>
    public void RegistTouchable(ITouchable? t)
    {
        if (t == null) return;
        var member = Find(mTouchables, t);
        if (member == null) mTouchables.Add(member = new(t));
        mTouchables.Sort(static (a, b) => b.It.GetZOrder().CompareTo(a.It.GetZOrder()));
        t.SetTouchableActiveFunction(_ => member.Count = Alive);
    }

    public void RemoveTouchable(ITouchable t) => mTouchables.RemoveAll(m => m.It == t);

    public void RegistReceiver(GestureReceiver? r)
    {
        if (r == null || Find(mReceivers, r) != null) return;
        var member = new Member<GestureReceiver>(r);
        mReceivers.Add(member);
        r.SetReceiverActiveFunction(_ => member.Count = Alive);
    }

    public void RemoveReceiver(GestureReceiver r) => mReceivers.RemoveAll(m => m.It == r);

    /// <summary>Whoever the click was meant for has taken it. Clicks are told late, when another screen may lie there.</summary>
    public void ForgetClick() => click.Forget();

    public void Clear()
    {
        mTouchables.Clear();
        mReceivers.Clear();
        mList.Clear();
    }

    /// <summary>The pointer's point (y upwards) on the canvas.</summary>
    public static Vector2 AbsoluteVectore2(Vector2 point) => _Global.TransCoordFromScrren(point);

    /// <summary>Whether the pointer is over the game picture, not beside it or outside of the window.</summary>
    public static bool IsInPicture => Gui.Current.Room.Contains(AbsoluteVectore2(Stage.Current.Input.Pointer));

    /// <summary>Turns a rectangle of the screen into units of the canvas.</summary>
    public static RectF AbsoluteRect(RectF rect)
    {
        var scale = new Vector2(640, 960) / Stage.Current.Screen;
        return new(rect.X * scale.X, rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y);
    }

    /// <summary>To be called in each GUI event, before what it is about is drawn.</summary>
    public void Draw()
    {
        if (MenuMgr.Instance is not { netBlock: false } || !Enable || mReceivers.Count == 0 || mTouchables.Count == 0) return;
        mCanInvoke = true;
        // A frame has an event for each input and one for painting; its time passes once.
        var clock = Stage.Current.Clock;
        var time = clock.Frame == frame ? 0 : clock.Delta;
        frame = clock.Frame;
        longPress.Update(time);
        click.Update(time);
        slide.Update(time);
        foreach (var member in mTouchables) member.Count--;
        foreach (var member in mReceivers) member.Count--;
    }

    /// <summary>Fills the list of what lies under the pointer.</summary>
    private void Find()
    {
        mList.Clear();
        mTouchables.RemoveAll(static m => m.IsGone);
        var at = AbsoluteVectore2(Stage.Current.Input.Pointer);
        foreach (var member in mTouchables)
        {
            if (member.Count <= 0) continue;
            var place = member.It.GetAbsoluteRect();
            if (_Global.isIphoneX()) place.Y *= _Global.GetIphoneXScaleY2();
            if (place.Contains(at)) mList.Add(member.It);
        }
    }

    private void Tell(GestureEventType type, object? arg)
    {
        Find();
        mReceivers.RemoveAll(static m => m.IsGone);
        // Who hears of a gesture may come and go with it.
        hearing.Clear();
        hearing.AddRange(mReceivers);
        foreach (var member in hearing)
            if (member.Count > 0 && !member.IsGone) member.It.OnGesture(type, mList, arg);
    }

    private static Member<T>? Find<T>(List<Member<T>> members, T it) where T : class
    {
        foreach (var member in members)
            if (member.It == it) return member;
        return null;
    }

    /// <summary>Something that hears gestures, with a count that runs down from its last drawing.</summary>
    private sealed class Member<T>(T it) where T : class
    {
        public T It { get; } = it;
        public int Count;
        /// <summary>Whether its screen was destroyed without signing it off.</summary>
        public bool IsGone => It is Component { Alive: false };
    }
}
