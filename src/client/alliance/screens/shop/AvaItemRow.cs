using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A screen that remembers which of its things show what they are good for.</summary>
public interface IAvaItemRows
{
    bool IsSelected(int itemType);
    void Select(int itemType);
    void Unselect(int itemType);
}

/// <summary>A thing that members get for their points. A tap turns its row over, where it says what it is good for.</summary>
public abstract class AvaItemRow : ListItem
{
    private const float TurnSeconds = 0.25f;

    public Label informationIcon = null!, owned = null!, require = null!, mask = null!, line = null!;
    public Button btnDetail = null!;

    private float turned;

    protected AvaItem avaItem = null!;
    protected abstract IAvaItemRows Rows { get; }

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        icon?.useTile = true;
        informationIcon.setBackground("infor_icon", TextureType.DECORATION);
        line.setBackground("between line_list_small", TextureType.DECORATION);
        btnDetail.OnClick = OnDetailClick;
    }

    public override void SetRowData(object? data)
    {
        avaItem = data as AvaItem ?? throw new ArgumentException("The row needs a thing of the alliance's shop.", nameof(data));
        UpdateData();
        icon?.tile = TextureMgr.Instance.LoadTileOfItem(avaItem.Type);
        title?.txt = avaItem.Name;
        description?.txt = avaItem.Description;
        turned = Rows.IsSelected(avaItem.Type) ? 1 : 0;
    }

    protected override object?[] Now => [avaItem.Quantity];

    private void OnDetailClick()
    {
        if (Rows.IsSelected(avaItem.Type)) Rows.Unselect(avaItem.Type);
        else Rows.Select(avaItem.Type);
    }

    public override void Update()
    {
        base.Update();
        turned = Math.Clamp(turned + (Rows.IsSelected(avaItem.Type) ? 1 : -1) * Stage.Current.Clock.Delta / TurnSeconds, 0, 1);
    }

    /// <summary>What only one kind of row has on its front, and always.</summary>
    protected virtual void DrawFront() { }
    protected virtual void DrawMark() { }

    public override void DrawItem()
    {
        icon?.Draw();
        DrawMark();
        btnDetail.Draw();
        var gui = Gui.Current;
        var color = gui.Color;
        // One side fades out before the other comes.
        gui.Color = color.WithAlpha(color.A * Math.Max(0, 1 - 2 * turned));
        if (turned < 0.5f)
        {
            informationIcon.Draw();
            title?.Draw();
            owned.Draw();
            DrawFront();
        }
        gui.Color = color.WithAlpha(color.A * Math.Max(0, 2 * turned - 1));
        if (turned > 0.5f)
        {
            mask.Draw();
            description?.Draw();
        }
        gui.Color = color;
        require.Draw();
        btnSelect?.Draw();
        line.Draw();
    }
}
