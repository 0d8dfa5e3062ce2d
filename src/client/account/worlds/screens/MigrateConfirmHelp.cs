/*
 * Shows the terms of the move and sends the order once the player agrees. The order arrives
 * through OnPush, is held only while the dialog is open, and goes to the server with
 * VeskNet.Migrate. A good answer closes this dialog and opens MigrateDialog, which waits for the
 * finishing time that the server named.
 */
namespace Highmarch.Client;

/// <summary>The terms of the move. Who agrees sends his order.</summary>
public sealed class MigrateConfirmHelp : PopMenu
{
    /// <summary>The address and the password live here and in the two requests that need them, nowhere else.</summary>
    public sealed record Order(int World, int Items, long Time, string Address, string Password);

    public Button btnAgree = null!, btnCancel = null!;
    public ScrollView scrollView = null!;
    public Label description = null!;

    private Order? order;

    public override void Init()
    {
        base.Init();
        (btnAgree.txt, btnCancel.txt, title!.txt) = (Datas.getArString("Common.Agree"), Datas.getArString("Common.Cancel"), Datas.getArString("Migrate.Confirm2_Title"));
        btnAgree.OnClick = handleBtnAgree;
        btnCancel.OnClick = close;
        description.txt = Datas.getArString("Migrate.Confirm2_Text");
        description.maxChar = description.txt.Length;
        // The height is measured after text and character limit are set, and before the scroll
        // view takes the label in.
        description.rect.Height = description.GetTxtHeight();
        scrollView.Init();
        scrollView.addUIObject(description);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        order = param as Order;
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    private void handleBtnAgree()
    {
        // Without an order there is nothing to send, so the button does nothing.
        if (order is not { } wish) return;
        VeskNet.Migrate(_Global.GetString(wish.Time), wish.World, wish.Items, wish.Address, wish.Password, reply =>
        {
            // On a refusal inside the answer the dialog stays open with its order, and the player
            // can agree again.
            if (!_Global.GetBoolean(reply["ok"])) return;
            close();
            MigrateDialog.Wait(_Global.INT64(reply["migrateFinishTime"]), false);
        }, told => KnightViews.ShowRefusal(told));
    }

    public override void OnPop()
    {
        // Lets go of the address and password as soon as the dialog goes; a request already sent
        // has received its own arguments.
        order = null;
        base.OnPop();
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void DrawItem()
    {
        scrollView.Draw();
        title?.Draw();
        btnAgree.Draw();
        btnCancel.Draw();
    }
}
