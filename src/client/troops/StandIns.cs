using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Troops that defend the castle.</summary>
public sealed class SelectiveDefenseQueueMgr : BaseQueueMgr
{
    public static SelectiveDefenseQueueMgr Instance => Stage.Current.One<SelectiveDefenseQueueMgr>();
    public List<QueueItem> GetQueueByCityId(int cityId) => [];

    public void init(HashObject seed) { }
}

/// <summary>A kind of troops and how many there are.</summary>
public class TroopListItem : ListItem
{
    public class DisplayData(int id, int count)
    {
        public int troopId = id, troopCount = count;
        public Tile? TroopIconTile => TextureMgr.Instance.UnitSpt.GetTile("ui_" + troopId);
        public string TroopName => Datas.getArString("unitName.u" + troopId);
    }
}

/// <summary>A kind of troops of which the player chooses some.</summary>
public sealed class TroopSelectionListItem : ListItem
{
    public Label? m_spliceLine, m_minValue, m_maxValue;
    public Slider m_selectCount = null!;
    public InputText? m_curValue;

    private DisplayData? m_dat;

    public override void SetRowData(object? data)
    {
        m_dat = (DisplayData)data!;
        if (icon != null) (icon.useTile, icon.tile) = (true, m_dat.TroopIconTile);
        title?.txt = m_dat.TroopName;
        m_selectCount.Init(m_dat.troopCount);
        m_selectCount.SetCurValue(m_dat.selectCount);
        m_selectCount.valueChangedFunc = Choose;
        btnSelect?.OnClick = () => Choose(m_dat.troopCount);
        m_minValue?.txt = "0";
        m_maxValue?.txt = _Global.ToString(m_dat.troopCount);
        Show();
    }

    private void Choose(long count)
    {
        m_dat!.selectCount = count;
        m_selectCount.SetCurValue(count);
        Show();
        m_dat.onValueChanged?.Invoke();
    }

    private void Show() => m_curValue?.txt = _Global.ToString(m_dat!.selectCount);

    public override void DrawItem()
    {
        m_spliceLine?.Draw();
        m_selectCount.Draw();
        m_minValue?.Draw();
        m_maxValue?.Draw();
        m_curValue?.Draw();
    }

    public class DisplayData(int id, int count) : TroopListItem.DisplayData(id, count)
    {
        public long selectCount;
        public Action? onValueChanged;
    }
}

/// <summary>A running training.</summary>
public sealed class TrainItem : ListItem
{
    public Label? leftTime, owned, seperateLine;
    public Button? btnCancel;
    public ProgressBar progress = null!;

    public void SetTrainInfo(Barracks.TrainInfo info) { }
}
