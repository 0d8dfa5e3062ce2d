/*
 * Lays single store and sharing parts on a sheet outside the menus. Each state calls Sheet, which
 * settles the sample store and creates the component, then Add, which makes a part, places it and
 * keeps it in a list. From then on OnGui updates and draws that list in the order of adding.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Parts of the store, and of sharing, that no screen shows: to look at them.</summary>
internal sealed class StoreParts : Component
{
    private readonly List<UIObject> parts = [];

    [ScreenState("StoreParts", "tiles")]
    private static void Tiles()
    {
        // Comes first, because Settle loads the products that are read next.
        var sheet = Sheet();
        var products = Payment.Instance.getPaymentListForShow(Payment.Instance.getPaymentItems());
        products.Add(new() { isTapJoy = true });
        // Six at most, the product just added among them, in two columns: i = 3 gives x 30 + 290 =
        // 320 and y 20 + 260 = 280.
        foreach (var (product, i) in products.TakeLast(6).Select((product, i) => (product, i)))
        {
            var tile = sheet.Add<PayItemRS>("PayItemRS", 30 + i % 2 * 290, 20 + i / 2 * 260);
            tile.Init();
            tile.SetRowData(product);
        }
        sheet.Add<TapJoyItem>("TapJoyItem", 46, 820).Init();
    }

    [ScreenState("StoreParts", "chest")]
    private static void Chest()
    {
        var sheet = Sheet();
        var chest = sheet.Add<PaymentDetail>("PaymentDetail", 38, 20);
        chest.Init();
        (chest.chestName.txt, chest.chestDesc.txt) = (Datas.getArString("itemName.i10005"), Datas.getArString("itemDesc.i10005"));
        chest.InitSubItem();
        // Types 1 to 4 stand at y 506, 632, 758 and 884.
        for (var type = 1; type <= 4; type++) sheet.Add<ShareItem>("ShareItem", 20, 380 + type * 126).SetRowData(new Hashtable { ["type"] = type });
    }

    private static StoreParts Sheet()
    {
        StoreStates.Settle(true);
        return new SceneObject("sheet").Add<StoreParts>();
    }

    private T Add<T>(string file, float x, float y) where T : UIObject
    {
        var part = Stage.Current.Objects.Make("parts/" + file)!.Get<T>()!;
        part.setXY(x, y);
        parts.Add(part);
        return part;
    }

    protected override void OnGui()
    {
        foreach (var part in parts)
        {
            part.Update();
            part.Draw();
        }
    }
}
