/*
 * Shows the player's knight and the foe's in two views, which are filled from GearReport when the
 * tab is pushed and get each update and drawing from here.
 */
namespace Highmarch.Client;

/// <summary>Both knights with all that they wore.</summary>
public sealed class GearKnightReport : TabContentUIObject
{
    public KnightViewPort selfview = null!, enemyview = null!;

    public override void Init()
    {
        base.Init();
        selfview.Init();
        enemyview.Init();
    }

    public override void OnPush(object? param)
    {
        // Unless both knights are there and the enemy's ID is valid, neither view is given a
        // knight.
        if (GearReport.Instance is not { Self: { } self, Enemy: { } enemy } || !enemy.IsIDValid()) return;
        (selfview.TheKnight, enemyview.TheKnight) = (self, enemy);
    }

    public override void Update()
    {
        selfview.Update();
        enemyview.Update();
    }

    public override void Draw()
    {
        selfview.Draw();
        enemyview.Draw();
    }

    public override void OnPopOver()
    {
        selfview.panel.DestroyItem();
        enemyview.panel.DestroyItem();
    }
}
