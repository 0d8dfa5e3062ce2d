/*
 * Asks for two coordinates and uses an item to move the outpost there. OnPush takes the item's id
 * and fills the fields with the present position. Submit reads the fields and puts a question, and
 * UseItem is called only from the answer to that question.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The player writes where on the field his outpost is to stand.</summary>
public sealed class AvaTeleport : PopMenu
{
    public Label icon = null!, curCoord = null!, newCoord = null!, xLabel = null!, yLabel = null!, notify = null!, line = null!;
    public InputText xField = null!, yField = null!;
    public Button btnSubmit = null!, btnCancel = null!;

    /// <summary>
    /// Numeric access to the two text fields, created in Init. OnPush writes through them and
    /// Submit reads, so Init has to come first.
    /// </summary>
    private NumberBox x = null!, y = null!;
    private int m_ItemId;

    public override void Init()
    {
        base.Init();
        FormFields.Init(btnSubmit, xField, yField);
        (x, y) = (new(xField, Map.AVA_MINIMAP_WIDTH), new(yField, Map.AVA_MINIMAP_WIDTH));
        foreach (var (label, key) in new[] { (newCoord, "Common.NewCoordinates"), (xLabel, "Common.X"), (yLabel, "Common.Y"), (notify, "Teleport.TeleportCondition") })
            label.txt = Datas.getArString(key);
        (btnSubmit.txt, btnCancel.txt) = (Datas.getArString("Common.Submit"), Datas.getArString("Common.Cancel_Button"));
        btnCancel.OnClick = close;
        btnSubmit.OnClick = Submit;
    }

    /// <summary>Takes the id of the item that moves the outpost.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Kept in a field because Submit needs it later; here it also selects picture and title.
        m_ItemId = _Global.INT32(param);
        (icon.useTile, icon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(m_ItemId));
        title?.txt = Datas.getArString("itemName.i" + _Global.GetString(m_ItemId));
        var seed = GameMain.Ava.Seed;
        curCoord.txt = $"{Datas.getArString("Common.CurrentCoordinates")}\n({_Global.GetString(seed.MyOutPostTileX)}, {_Global.GetString(seed.MyOutPostTileY)})";
        (x.Value, y.Value) = (seed.MyOutPostTileX, seed.MyOutPostTileY);
    }

    private void Submit()
    {
        // Comes before the values are read, so that a field that is still being edited is closed
        // first.
        InputText.closeActiveInput();
        // Copied before the question is put, so the coordinates that the player confirms are the
        // ones sent, even if the fields change in the meantime.
        var (toX, toY) = (x.Value, y.Value);
        MenuMgr.Instance.Ask(new($"{Datas.getArString("Teleport.TeleportConfirm")}\n({_Global.GetString(toX)}, {_Global.GetString(toY)})",
            () => GameMain.Ava.Inventory.UseItem(m_ItemId, toX, toY)) { Shape = QuestionShape.Middle });
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[icon, curCoord, line, newCoord, xLabel, yLabel, xField, yField, notify, btnSubmit, btnCancel]) part.Draw();
    }
}
