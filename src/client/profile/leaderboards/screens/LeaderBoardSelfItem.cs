using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's own place under a ranking.</summary>
public sealed class LeaderBoardSelfItem : UIObject
{
    public Label back = null!, rank = null!, playerName = null!, score = null!;

    /// <summary>The player's place; 0 and below say that he has none.</summary>
    [Live] public int Rank { set => rank.txt = value > 0 ? _Global.GetString(value) : "-"; }
    [Live] public string Name { set => playerName.txt = value; }
    [Live] public long Score { set => score.txt = _Global.NumFormat(value); }

    public override void Init()
    {
        base.Init();
        playerName.mystyle.RichText = false;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[back, rank, playerName, score]) part.Draw();
        Gui.Current.EndGroup();
    }
}
