namespace Highmarch.Client;

/// <summary>The base of the states that list troops: two in a row, and below them the way to the knight who leads them.</summary>
public abstract class CastleDefenseContentStateListing : CastleDefenseContentStateBase
{
    public override void OnExit()
    {
        owner.TheScrollView.clearUIObject();
        base.OnExit();
    }

    public override void Draw()
    {
        base.Draw();
        owner.DefenseAmount.Draw();
        owner.RechooseTroopsButton.Draw();
        owner.DismissTroopsButton.Draw();
    }

    protected void PlaceList(float top)
    {
        var list = owner.TheScrollView;
        list.rect = new(list.rect.X, top, list.rect.Width, owner.ContentBottom - top);
        list.MakeNeedScreenRectOnce();
    }

    protected void PopulateScrollView(IReadOnlyList<KeyValuePair<int, int>> troops)
    {
        var (list, rows) = (owner.TheScrollView, troops.OrderBy(troop => troop.Key).Select(troop => new TroopListItem.DisplayData(troop.Key, troop.Value)).ToArray());
        list.clearUIObject();
        for (var i = 0; i < rows.Length; i += 2)
        {
            var pair = Copies.Of(owner.ItemPairTemplate);
            pair.Init();
            pair.SetData(rows[i], i + 1 < rows.Length ? rows[i + 1] : null);
            Dress(pair.Left);
            Dress(pair.Right);
            list.addUIObject(pair);
        }
        list.addUIObject(owner.KnightPositionButton);
        list.AutoLayout();
        list.MoveToTop();
    }

    /// <summary>Called for each new row of the list.</summary>
    protected virtual void Dress(TroopListItem item) => item.CoverIsVisible = false;
}
