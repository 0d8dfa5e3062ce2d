/*
 * Turns the time since the battle began into the share of troops that hide, by a schedule read
 * from the seed. Init parses the schedule, and each Update then works out progress and rate from
 * it. The public readings give these only while hiding is on and the battle is in combat, else 0.
 * The parser switches hiding on, and the server's answers then correct it.
 */
using System.Globalization;

namespace Highmarch.Client;

// Troops that hide at the outpost. The longer the battle lasts, the more of them do.
public sealed partial class AvaUnits
{
    private const string HidingBusy = "hiding";
    private float currentHideTroopsProgress;
    private int currentHideTroopsRate;

    /// <summary>Seconds since the battle began, and how many of a hundred hide from then on.</summary>
    public Dictionary<int, int> HideTroopsConfig { get; } = [];
    public List<int> HideTroopsTimePoints { get; } = [];
    public int HideTroopsStartTime { get; private set; }
    public int HideTroopsEndTime { get; private set; }
    public int HideTroopsDuration => HideTroopsEndTime - HideTroopsStartTime;
    public bool IsTroopsHidden { get; set; }

    private bool Hides => IsTroopsHidden && AvaEntry.Event.CurStatus == AvaEvent.AvaStatus.Combat;
    public float CurrentHideTroopsProgress => Hides ? currentHideTroopsProgress : 0;
    public int CurrentHideTroopsRate => Hides ? currentHideTroopsRate : 0;

    public void RequestHideTroops() => AskToHide(9);
    public void RequestUnhideTroops() => AskToHide(10);
    public void RequestHideTroopsState() => AskToHide(11, WarRequests.Quiet);

    private void AskToHide(int subcmd, ErrorFunc? failed = null) => WarRequests.Ask<PBMsgAvaTroopStatus>(1, subcmd, null, state =>
    {
        // A null answer or any other status leaves the flag as it was.
        if (state is { hideStatus: 0 or 1 }) IsTroopsHidden = state.hideStatus == 1;
    }, failed, once: failed == WarRequests.Quiet ? null : HidingBusy);

    /// <summary>"0|10,600|30,1200|50". With a schedule that can't be read nobody hides.</summary>
    private void InitHideTroopsConfig()
    {
        HideTroopsConfig.Clear();
        HideTroopsTimePoints.Clear();
        IsTroopsHidden = false;
        if (GameMain.Instance.getSeed()["avaHideTroopConfig"]?.Value is not string text) return;
        // One bad entry refuses the whole schedule, and so does a second that occurs twice:
        // "0|10,0|30" fails. An empty text fails too, for Split still yields one entry.
        foreach (var entry in text.Split(','))
            if (entry.Split('|') is not [var time, var rate] || !Read(time, out var second) || !Read(rate, out var percent) || !HideTroopsConfig.TryAdd(second, percent))
            {
                Refuse();
                return;
            }
        // Entries may come in any order, but UpdateHideTroopsProgress needs the points ascending.
        HideTroopsTimePoints.AddRange(HideTroopsConfig.Keys.Order());
        // At least one point exists here, as each entry was added. The smallest must be 0, which
        // also rules out negative times.
        if (HideTroopsTimePoints[0] != 0)
        {
            Refuse();
            return;
        }
        (HideTroopsStartTime, HideTroopsEndTime) = (HideTroopsTimePoints[0], HideTroopsTimePoints[^1]);
        IsTroopsHidden = true;
        RequestHideTroopsState();

        static bool Read(string text, out int number) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);

        void Refuse()
        {
            HideTroopsConfig.Clear();
            HideTroopsTimePoints.Clear();
            _GlobalLog.LogWarning("Invalid ava hide troops configuration.");
        }
    }

    private void UpdateHideTroopsProgress()
    {
        if (HideTroopsTimePoints.Count == 0) return;
        var elapsed = GameMain.unixtime - AvaEntry.Event.BattleStartTime;
        // With points 0, 600 and 1200, 300 seconds give 0.25. A single point makes the duration 0,
        // so progress jumps from 0 to 1 at the start instead of dividing by zero.
        currentHideTroopsProgress = HideTroopsDuration == 0 ? elapsed < 0 ? 0 : 1 : Math.Clamp((float)elapsed / HideTroopsDuration, 0, 1);
        if (!IsTroopsHidden) return;
        var rate = currentHideTroopsRate;
        // The last point reached wins: with "0|10,600|30,1200|50", 700 seconds give 30. Before the
        // battle no point is reached and the old rate stays.
        foreach (var point in HideTroopsTimePoints)
            if (elapsed >= point) rate = HideTroopsConfig[point];
        if (rate == currentHideTroopsRate) return;
        currentHideTroopsRate = rate;
        // The rate is already stored, so a change that comes while no troops are here is not
        // announced later.
        if (AvaEntry.Event.CurStatus is AvaEvent.AvaStatus.Frozen or AvaEvent.AvaStatus.Combat && TroopList.Count > 0)
            MenuMgr.Instance?.PushMessage(Datas.GetFormattedString("AVA.Outpost_HideTroops_HideRate", rate));
    }
}
