using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How scouts are sent on one of the maps, and where the popup has its button for that.</summary>
public abstract class ScoutMenuStrategy_Base : ICopied
{
    public RectF scoutButtonPos, scoutLabelPos;
    public string descKey = "Scout.description";

    /// <summary>Spies can tell for gems what scouts would have to find out.</summary>
    public abstract bool CanScoutInstantly();
    public abstract void StartScout(int targetX, int targetY, int holder, bool instant, Action<bool> okFunc);
    public abstract long CalcScoutTime(int targetX, int targetY);
    public abstract int CalcInstantScoutGems(int targetX, int targetY);
}

public sealed class ScoutMenuStrategy_Normal : ScoutMenuStrategy_Base
{
    public override bool CanScoutInstantly() => true;
    public override void StartScout(int targetX, int targetY, int holder, bool instant, Action<bool> okFunc) =>
        Scout.Instance.scout(_Global.GetString(targetX), _Global.GetString(targetY), instant, okFunc, holder);
    public override long CalcScoutTime(int targetX, int targetY) => Scout.Instance.getScoutTime(targetX, targetY);
    public override int CalcInstantScoutGems(int targetX, int targetY) => Scout.Instance.getScoutInstantlyGems(targetX, targetY);
}

/// <summary>On the field of the alliances' war scouts are a march like others, which tells by itself that it has left.</summary>
public sealed class ScoutMenuStrategy_Ava : ScoutMenuStrategy_Base
{
    private static AvaSeed Seed => GameMain.Ava.Seed;

    public override bool CanScoutInstantly() => false;

    public override void StartScout(int targetX, int targetY, int holder, bool instant, Action<bool> okFunc) => GameMain.Ava.March.RequestMarch(new()
    {
        marchType = Constant.AvaMarchType.SCOUT, toXCoord = targetX, toYCoord = targetY, fromXCoord = Seed.MyOutPostTileX, fromYCoord = Seed.MyOutPostTileY,
    });

    public override long CalcScoutTime(int targetX, int targetY) => WarRules.ScoutSeconds(Seed.MyOutPostTileX, Seed.MyOutPostTileY, targetX, targetY);
    public override int CalcInstantScoutGems(int targetX, int targetY) => 0;
}
