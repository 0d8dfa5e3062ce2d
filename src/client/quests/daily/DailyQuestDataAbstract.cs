using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A task of the day: something to be done so many times, for a reward.</summary>
public abstract class DailyQuestDataAbstract
{
    public sealed record Reward(int ItemId, int ItemCount);

    /// <summary>In a parameter the server says so of anything.</summary>
    private const int Any = 99;

    public int Id;
    public string DescKey = "";
    public List<string> DescParams = [];
    public int DoneCount, RequestedCount;
    public List<Reward> Rewards = [];
    /// <summary>Whether the reward was claimed, or the task is no longer on the server's list.</summary>
    public bool RewardClaimed;

    public bool HasCompleted => DoneCount >= RequestedCount;
    public bool CanClaim => HasCompleted && !RewardClaimed;

    public abstract DailyQuestType Type { get; }
    public virtual string Desc => Datas.GetFormattedString(DescKey, [.. DescParams]);

    /// <summary>The task, and behind it how far the player is, while it is not done.</summary>
    public string DescWithProgress(FontColor color) =>
        HasCompleted ? Desc : $"{Desc} <color={_Global.FontColorEnumToString(color)}>({_Global.GetString(DoneCount)}/{_Global.GetString(RequestedCount)})</color>";

    /// <summary>Puts its picture on a label.</summary>
    public virtual void PopulateImageInfo(Label label) => ShowTile(label, "icon_default");

    /// <summary>Called when something was done that may count for the task.</summary>
    public virtual void CheckProgress(object? progressData) { }

    /// <summary>Goes where the task is done.</summary>
    public virtual void RunLink() { }

    protected void RunLink(string linkType, string? param = null) => MenuAccessor.LinkerHandleDefaultAction(linkType, param);

    /// <summary>What exactly is to be done; -1 stands for anything.</summary>
    public virtual void ParseParams(List<int> paramArray) { }

    public void ParseParams(HashObject? paramsNode) =>
        ParseParams([.. DailyQuestManager.Elements(paramsNode).Select(param => _Global.INT32(param)).Select(param => param == Any && !TakesAsIs ? -1 : param)]);

    private protected virtual bool TakesAsIs => false;

    public void IncreaseDoneCount(int delta)
    {
        var before = DoneCount;
        DoneCount = (int)Math.Min(RequestedCount, (long)DoneCount + delta);
        if (DoneCount > before) MenuMgr.Instance?.sendNotification(Constant.Notice.DailyQuestProgressIncreased, null);
    }

    public void UpdateDoneCount(int doneCount) => DoneCount = doneCount;

    /// <summary>The parameter at a place; anything where there is none.</summary>
    private protected static int At(List<int> list, int place) => place < list.Count ? list[place] : -1;

    private protected static int Read(object? record, string key) => _Global.INT32((record as HashObject)?[key]);

    private protected static void ShowTile(Label label, string name)
    {
        label.mystyle.Normal.Background = null;
        (label.useTile, label.tile) = (true, TextureMgr.Instance.IconSpt.GetTile(name));
    }

    private protected static void ShowTexture(Label label, string name, string folder, RectOffset overflow)
    {
        (label.useTile, label.tile) = (false, null);
        label.mystyle.Overflow = overflow;
        label.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(name, folder);
    }
}
