namespace Highmarch.Client;

/// <summary>A kind of troops of which the player chooses some. The record holds the choice, for rows change their place.</summary>
public sealed class TroopSelectionListItem : ListItem
{
    /// <summary>The line between this row and the next.</summary>
    public Label? m_spliceLine;
    public Slider m_selectCount = null!;
    public Label? m_minValue, m_maxValue;
    public InputText? m_curValue;

    private DisplayData? m_dat;
    private CountField count = null!;

    /// <summary>How many there are to choose from.</summary>
    public long maxCount => count.Max;

    public override void Init()
    {
        base.Init();
        m_spliceLine?.setBackground("mail_Split-line", TextureType.DECORATION);
        btnSelect?.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("icon_max", TextureType.BUTTON);
        btnSelect?.OnClick = () => count.Choose(maxCount);
        SetInputText();
        count = new(m_selectCount, m_curValue) { Changed = Take };
    }

    /// <summary>A field without a look of its own gets the usual one.</summary>
    public void SetInputText()
    {
        if (m_curValue is not { mystyle: { Normal.Background: null } style }) return;
        style.Normal.Background = TextureMgr.Instance.LoadTexture("type_box", TextureType.DECORATION);
        style.Active.Background = TextureMgr.Instance.LoadTexture("type_box2", TextureType.DECORATION);
        style.Border = new(10, 10, 10, 10);
    }

    public override void SetRowData(object? data)
    {
        if (data is not DisplayData troop) return;
        m_dat = troop;
        if (icon != null) (icon.useTile, icon.tile) = (true, troop.TroopIconTile);
        title?.txt = troop.TroopName;
        count.Show(troop.troopCount, troop.selectCount);
        m_selectCount.thumbStyle.Padding = m_selectCount.thumbStyle.Padding with { Right = 0 };
        m_minValue?.txt = "0";
        m_maxValue?.txt = _Global.NumFormat(troop.troopCount);
    }

    private void Take(long value)
    {
        if (m_dat == null) return;
        m_dat.selectCount = value;
        m_dat.onValueChanged?.Invoke();
    }

    public override void DrawItem()
    {
        m_spliceLine?.Draw();
        m_selectCount.Draw();
        m_minValue?.Draw();
        m_maxValue?.Draw();
        m_curValue?.Draw();
    }

    public class DisplayData : TroopListItem.DisplayData
    {
        public long selectCount;
        /// <summary>Told when the player has chosen another number.</summary>
        public Action? onValueChanged;

        public DisplayData() { }
        public DisplayData(int id, int count) : base(id, count) { }
    }
}
