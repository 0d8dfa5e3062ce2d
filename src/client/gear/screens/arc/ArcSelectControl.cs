/*
 * Holds the state of a chooser that folds out, and moves it between closed and open. Init leaves
 * it closed; Begin enters Expand or Fold and restarts the screenplay, Update feeds its progress to
 * Zoom, and Arrive fixes the end position and enters the matching still state. SetCurrentItem
 * keeps one choice lit and shows its picture in CurrentItem too. The labels, the image names and
 * rect are needed before Init, and SPT before UseTile.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A button that unfolds a fan of others around itself: the player slides onto one of them and lets go.</summary>
public sealed partial class ArcSelectControl : UIObject, ITouchable
{
    public enum DisplayType { LeftArc, RightArc, SemiCircle }

    public enum State { Fold, Expand, FoldStill, ExpandStill }

    private const float Speed = 3;
    private const int Order = 100;

    public Label[] ItemLabels = [];
    /// <summary>
    /// Both run parallel to ItemLabels and need an entry for each label once tiles are used.
    /// </summary>
    public string[] ItemImageNames = [], ItemImageActiveNames = [];
    public Button MainLabel = null!;
    public string MainImageName = "", MainImageActiveName = "", BackgroundImageName = "";
    public Label CurrentItem = null!;
    public Label? Background;
    public DisplayType displayType = DisplayType.RightArc;
    /// <summary>Of the radius: the height of the button, and the size of each choice.</summary>
    public float MainRadiusRate = 0.3f, ItemRadiusRate = 0.2f;
    /// <summary>
    /// Gets the index of the marked choice when the finger is let go; it is not called while no
    /// choice is marked.
    /// </summary>
    public Action<int>? OnTouchEnd;

    private readonly IScreenplay play = new ArcInScreenplayToOne();
    private State mState = State.FoldStill;
    private int curentIndex = -1;
    private bool mIsOK, useTile;
    private TileSprite? sprite;
    private Vector2 mAbsoluteVector;
    private Action<ITouchable>? mActivated;

    [Live] public bool DisableInput { get; set; }
    [Live] public TileSprite SPT { set => sprite = value; }
    public State TheState => mState;

    public override void Init()
    {
        base.Init();
        (mState, mIsOK, DisableInput, curentIndex) = (State.FoldStill, false, false, -1);
        foreach (var label in ItemLabels) label.Init();
        if (MainImageName != "")
        {
            MainLabel.Init();
            MainLabel.setNorAndActBG(MainImageName, MainImageActiveName);
        }
        // Place fills the destinations that Zoom reads, so it comes first.
        Place();
        play.OnFinish = Arrive;
        Zoom(0);
    }

    /// <summary>Shows pictures of its sheet, or the backgrounds of the labels' styles.</summary>
    [Live]
    public bool UseTile
    {
        get => useTile;
        set
        {
            // Without a sheet the setting is dropped and not kept for later.
            if (sprite == null) return;
            useTile = value;
            for (var at = 0; at < ItemLabels.Length; at++) (ItemLabels[at].useTile, ItemLabels[at].tile) = (value, value ? sprite.GetTile(ItemImageNames[at]) : null);
            (CurrentItem.useTile, CurrentItem.tile) = (value, value ? sprite.GetTile(null) : null);
        }
    }

    /// <summary>Marks that choice as the chosen one; an index that has no choice leaves none marked.</summary>
    public void SetCurrentItem(int index)
    {
        // The old choice goes dark first, so that choosing the same index again leaves it lit.
        if (Has(curentIndex)) Light(curentIndex, false);
        curentIndex = index;
        if (Has(index)) Light(index, true);
    }

    private bool Has(int index) => index >= 0 && index < ItemLabels.Length;

    private void Light(int index, bool on)
    {
        var label = ItemLabels[index];
        if (useTile)
        {
            label.TileName = on ? ItemImageActiveNames[index] : ItemImageNames[index];
            if (on) CurrentItem.TileName = ItemImageActiveNames[index];
            return;
        }
        // Without tiles, an unmarked label wears the Hover picture of its style and a marked one
        // the Active picture.
        label.Background = on ? label.mystyle.Active.Background : label.mystyle.Hover.Background;
        if (on) CurrentItem.Background = label.mystyle.Active.Background;
    }

    private void Begin(State state)
    {
        mState = state;
        // Runs from 0 in both directions. Update turns the value over for folding, so progress
        // 0.25 means a fan still 0.75 open.
        play.Begin(0, Speed, Speed);
    }

    private void Arrive()
    {
        if (mState == State.Expand)
        {
            Zoom(1);
            mState = State.ExpandStill;
        }
        else if (mState == State.Fold)
        {
            Zoom(0);
            mState = State.FoldStill;
        }
    }

    /// <summary>Folds the arc at once, without a movement.</summary>
    public void Stop()
    {
        // Update leaves the screenplay alone in this state, and the next Begin starts it afresh.
        mState = State.FoldStill;
        Zoom(0);
    }

    public override void Update()
    {
        if (mState is not (State.Expand or State.Fold)) return;
        play.Update();
        // Asked again because Arrive may have run within the update. After an unfolding the state
        // would then be ExpandStill, and 1 - 1 = 0 would collapse the fan that has just opened.
        if (mState is State.Expand or State.Fold) Zoom(mState == State.Expand ? play.data.S : 1 - play.data.S);
    }

    /// <summary>
    /// Closed, only the button can be touched; otherwise the whole fan. The position is that of the
    /// last Draw.
    /// </summary>
    public RectF GetAbsoluteRect() => mState == State.FoldStill
        ? new(mAbsoluteVector.X, mAbsoluteVector.Y, MainLabel.rect.Width, MainLabel.rect.Height) : new(mAbsoluteVector.X, mAbsoluteVector.Y, rect.Width, rect.Height);

    public int GetZOrder() => Order;
    public string GetName() => "";
    public bool IsVisible() => visible;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => mActivated = callback;
    /// <summary>
    /// Without this empty version, a call through the interface would run the whole public Draw.
    /// </summary>
    void ITouchable.Draw() { }

    /// <summary>Grows to 1, ever faster.</summary>
    private sealed class ArcInScreenplayToOne : IScreenplay
    {
        protected override void UpdateAcc()
        {
            if (HasArrived()) base.UpdateAcc();
        }
    }
}
