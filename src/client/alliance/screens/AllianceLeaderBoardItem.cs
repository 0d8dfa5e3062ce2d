/*
 * Shows one member's rank, name and score in the ranking. SetRowData keeps the member, and a click
 * hands it to clickFunc, which the board sets from outside; without a member or a handler the
 * click does nothing.
 */
namespace Highmarch.Client;

/// <summary>A member's place in the ranking; a click opens his profile.</summary>
public sealed class AllianceLeaderBoardItem : FullClickItem
{
    public Label rank = null!, memberName = null!, score = null!;
    public Action<LeaderBoardItemInfo>? clickFunc;

    private LeaderBoardItemInfo? itemData;

    public override void Init()
    {
        base.Init();
        // Names are shown literally, so markup in a name has no effect.
        memberName.mystyle.RichText = false;
        btnDefault.OnClick = () =>
        {
            if (itemData != null) clickFunc?.Invoke(itemData);
        };
    }

    public override void SetRowData(object? data)
    {
        // Data of another type clears the member, so the click goes dead although the labels keep
        // their text.
        itemData = data as LeaderBoardItemInfo;
        if (itemData is not { } member) return;
        (rank.txt, memberName.txt, score.txt) = (_Global.GetString(member.rank), member.displayName, _Global.NumFormat(member.score));
    }

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[rank, memberName, score]) part.Draw();
        line.Draw();
    }
}
