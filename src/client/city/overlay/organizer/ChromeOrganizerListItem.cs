/*
 * Shows one row of the organizer. SetRowData copies a Data record into the widgets and keeps its
 * callback; UpdateData later hands the row to that callback, which can then change what has moved
 * on, such as the red dot. A click closes the organizer and runs the record's action. The
 * countdown needs no callback, since its text is worked out anew at each drawing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An entry of the organizer: what it is, and the way there.</summary>
public sealed class ChromeOrganizerListItem : ListItem
{
    /// <summary>From this much time left on, no time is counted.</summary>
    private const int Long = 259200;

    public SimpleLabel? m_backGroundLabel, m_dotInfo, m_endTime, m_auxLabel;

    private Action<ChromeOrganizerListItem>? m_usrUpdate;
    /// <summary>
    /// In seconds since 1970. Values below 1 mean no end, so a row without data draws no countdown.
    /// </summary>
    private long m_endTime64 = -1;
    private Data? dat;

    public bool DotVisible
    {
        get => m_dotInfo?.visible == true;
        set
        {
            // The picture is dropped together with the visibility and set again when the dot
            // returns; the getter goes by the visibility alone.
            if (value) m_dotInfo?.setBackground("RedDot", TextureType.DECORATION);
            else m_dotInfo?.mystyle.Normal.Background = null;
            m_dotInfo?.SetVisible(value);
        }
    }

    public override void Init()
    {
        base.Init();
        var icons = TextureMgr.Instance.IconSpt;
        m_backGroundLabel?.useTile = true;
        m_backGroundLabel?.tile = icons.GetTile("event_Background");
        // The corner is at 0, 0 because Draw opens a group at the row's own place, and what is
        // drawn inside counts from there.
        m_backGroundLabel?.rect = new(0, 0, rect.Width, rect.Height);
        title?.useTile = true;
        title?.tile = icons.GetTile("event_BackgroundBanner");
        m_auxLabel?.SetVisible(false);
    }

    public override void SetRowData(object? data)
    {
        // Anything but a Data, null included, leaves the row with its former texts, callback and
        // click action.
        if (data is not Data told) return;
        dat = told;
        icon?.Background = told.iconText;
        title?.txt = told.title;
        description?.txt = told.desc;
        btnSelect?.OnClick = OnClickItem;
        btnSelect?.EnableBlueButton(true);
        btnSelect?.txt = Datas.getArString("Common.GO");
        // Assigned even when null, so that a row used again does not keep the callback of its
        // former entry.
        m_usrUpdate = told.updateCallback;
        m_endTime?.setBackground("chrome_icon_Countdown2", TextureType.BACKGROUND);
        DotVisible = told.isNeedShowDot;
        m_endTime64 = told.endTime;
        m_endTime?.SetVisible(m_endTime64 > 0);
        SetAuxLabelData(told.auxLabelData);
    }

    public override void UpdateData() => m_usrUpdate?.Invoke(this);

    public void OnClickItem()
    {
        // The organizer goes first because the action may push a menu of its own, which would
        // otherwise be on top when the pop is asked for.
        MenuMgr.Instance.PopMenu("ChromeOrganizerMenu");
        dat?.clickButtonPosition?.Invoke();
    }

    public void SetAuxLabelData(Data.AuxLabelData? aux)
    {
        // Null hides the label, so an earlier entry's extra text does not stay on a row that is
        // used again.
        m_auxLabel?.SetVisible(aux != null);
        if (aux == null || m_auxLabel == null) return;
        m_auxLabel.txt = Datas.getArString(aux.textKey);
        m_auxLabel.SetFont(m_auxLabel.font, aux.font);
        m_auxLabel.SetNormalTxtColor(aux.color);
        (m_auxLabel.rect, m_auxLabel.mystyle.Alignment) = (aux.rect, aux.alignment);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        m_backGroundLabel?.Draw();
        // The group is already open here, hence the variant without one. The dot, the extra label
        // and the countdown follow so that they lie above the row.
        prot_drawSelfWithoutGroup();
        m_dotInfo?.Draw();
        m_auxLabel?.Draw();
        DrawEndTime();
        Gui.Current.EndGroup();
    }

    private void DrawEndTime()
    {
        if (m_endTime64 < 1 || m_endTime == null) return;
        // Once the time is up the count stays at zero instead of going negative; the row does not
        // remove itself. With 259199 seconds left the time is shown, with 259200 the fixed text.
        var left = Math.Max(0, m_endTime64 - GameMain.unixtime);
        m_endTime.txt = left < Long ? _Global.timeFormatShortStrEx(left, false) : Datas.getArString("Common.Special");
        m_endTime.Draw();
    }

    /// <summary>What a row shows, and what its button does.</summary>
    public sealed class Data
    {
        public ITexture? iconText;
        public string title = "", desc = "";
        public Action? clickButtonPosition;
        /// <summary>Runs whenever the row looks at its data again.</summary>
        public Action<ChromeOrganizerListItem>? updateCallback;
        /// <summary>
        /// Gives the dot's first state only; later changes come through updateCallback, which sets
        /// DotVisible on the row.
        /// </summary>
        public bool isNeedShowDot;
        /// <summary>When the entry's time is up, in seconds since 1970; -1 for no end.</summary>
        public long endTime = -1;
        public AuxLabelData? auxLabelData;

        /// <summary>One more text.</summary>
        public sealed class AuxLabelData
        {
            public string textKey = "";
            public FontColor color;
            public FontType font;
            public FontSize size;
            public RectF rect;
            public Align alignment;
        }
    }
}
