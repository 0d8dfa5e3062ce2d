using Highmarch.Engine;

namespace Highmarch.Client;

// What the world map has besides: a search, and its monster.
public sealed partial class MainChrom
{
    public SimpleButton? MarchSearchBtn, worldbossBtn;
    public SimpleLabel? worldbossTime;
    /// <summary>Tells of the monster under the player's finger.</summary>
    public ComposedUIObj? WorldBossInfoUIObject;
    /// <summary>Points at the technology building when it is new.</summary>
    public SceneObject? technologyHintClone;

    private SceneObject? techHint;
    private bool isRealWorldBoss;

    private void UpdateWorldEntries()
    {
        var game = GameMain.Instance;
        // What is told of a tile lies over the map, and these would lie over it where they have no room beside the picture.
        var isFree = WindowEdge.Away >= _Global.gm_logicWidth - worldbossTime?.rect.X || game.getMapController()?.tileInfoPopUp?.IsDisplaying != true;
        var world = game.getScenceLevel() == GameMain.WORLD_SCENCE_LEVEL && isFree;
        isRealWorldBoss = game.IsHaveRealWorldBoss();
        MarchSearchBtn?.SetVisible(world);
        RefreshServerMergePosition();
        worldbossBtn?.SetVisible(isRealWorldBoss && world);
        worldbossTime?.SetVisible(isRealWorldBoss && world);
        if (isRealWorldBoss && world && shown.Changes(worldbossTime, GameMain.unixtime, out _)) worldbossTime!.txt = game.GetWorldBossEndTime();
    }

    public void SetWorldBossInfoVis(bool open, object? bossInfo)
    {
        if (WorldBossInfoUIObject == null) return;
        WorldBossInfoUIObject.SetVisible(open);
        WorldBossInfoUIObject.SetUIData(bossInfo);
    }

    /// <summary>Lets a light stand at that place until the hint is taken away.</summary>
    public void ShowTechHint(float x, float y)
    {
        DestroyTechHint();
        techHint = technologyHintClone?.Copy(Object);
        techHint?.Get<TechnologyHint>()?.SetLightPos(x, y);
    }

    public void DestroyTechHint()
    {
        if (techHint is { Alive: true }) techHint.Destroy();
        techHint = null;
    }
}
