namespace Highmarch.Client.Tests;

public sealed class InvitationTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>The sessions, one after the other, in which a player who never shares is invited to.</summary>
    [Fact]
    public void InvitationsBecomeRare()
    {
        var due = new List<int>();
        for (var session = 1; session <= 120; session++)
        {
            Datas.Instance.setSessionCnt(session);
            if (GameMain.IsInvitationDue()) due.Add(session);
        }
        Assert.Equal([3, 6, 9, 10, 20, 25, 50, 100], due);
    }
}
