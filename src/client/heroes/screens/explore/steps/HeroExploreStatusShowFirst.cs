/*
 * Deals out the items of this visit in a row. Enter gives each frame its count and picture and
 * sends it from itemStart to itemNext; when the first arrives, ShowNext takes over. Only the
 * frames are moved here, and FollowFrames runs after each step.
 */
namespace Highmarch.Client;

/// <summary>All that can be found is dealt out.</summary>
public sealed class HeroExploreStatusShowFirst(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    /// <summary>The item that stands for a place where the realm has hidden nothing.</summary>
    private const int Nothing = 1001;

    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.ShowFirst;
    protected override IEnumerable<UIObject> Parts => [control.blankPanel, .. control.itemTile, .. control.itemFrame];

    public override void Enter()
    {
        main.ShowTries();
        for (var i = 0; i < control.itemFrame.Length; i++)
        {
            var thing = HeroManager.Instance.GetHeroExploreItem(i);
            control.itemFrame[i].txt = _Global.Times(thing?.Count ?? 0);
            // The chest icon gets the same picture as the tile on the board, so
            // HeroExploreStatusFlag later shows the right thing without asking again.
            foreach (var icon in (Label[])[control.itemTile[i], control.boxIcon[i]])
                (icon.useTile, icon.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(thing?.Type ?? Nothing)));
            // The flights take equally long, so the first alone reports the end and the status
            // changes once. Without any frame it would not change at all.
            Move(control.itemFrame[i], argument.itemStart[i], argument.itemNext[i], Quick, i == 0 ? () => main.ChangeStatus(HeroExploreStatusType.ShowNext) : null);
        }
        FollowFrames();
    }

    public override void Update() => FollowFrames();
}
