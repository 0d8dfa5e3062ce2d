/*
 * Lays out one block of the attack screen: a title, a list of rows, and a text for when there are
 * none. PopulateData places the block below a given height and returns its lower end, so blocks
 * can be stacked by passing that on. It appends to items, so Clear must come before each new fill.
 */
namespace Highmarch.Client;

public sealed partial class AvaIncomingAttackDetail
{
    private const float DefaultRowHeight = 130, DefaultMargin = 5;

    /// <summary>A title with rows below it, or with a word why there are none.</summary>
    private sealed class InternalUIList
    {
        private readonly UIList uiList;
        private readonly ListItem itemTemplate;
        private readonly Label title, emptyText;
        private readonly string titleKey;
        /// <summary>
        /// A function and not a text, because the reason depends on the attack on show; it is asked
        /// at each empty fill.
        /// </summary>
        private readonly Func<string> getEmptyKey;
        private readonly List<ListItem> items = [];

        public InternalUIList(UIList uiList, ListItem itemTemplate, Label title, string titleKey, Label emptyText, Func<string> getEmptyKey)
        {
            (this.uiList, this.itemTemplate, this.title, this.titleKey, this.emptyText, this.getEmptyKey) = (uiList, itemTemplate, title, titleKey, emptyText, getEmptyKey);
            uiList.Init();
            uiList.growDown = true;
            title.setBackground("Brown_Gradients", TextureType.DECORATION);
        }

        /// <summary>Below what ends at that height; returns where it ends itself.</summary>
        public float PopulateData<T>(float above, IReadOnlyList<T> data, Action<ListItem, T> setRowData)
        {
            title.txt = Datas.getArString(titleKey);
            // With above at 300 the title starts at 305; if it is 40 high, the list and the empty
            // text start at 350.
            title.rect.Y = above + DefaultMargin;
            foreach (var entry in data) setRowData(Add(), entry);
            emptyText.SetVisible(data.Count == 0);
            if (data.Count == 0)
            {
                // An invisible row of 130 keeps room in the list for the empty text, which lies at
                // the same height.
                var place = Add();
                place.rect.Height = DefaultRowHeight;
                place.SetVisible(false);
                emptyText.txt = Datas.getArString(getEmptyKey());
            }
            uiList.Clear();
            foreach (var row in items) uiList.AddItem(row);
            uiList.rect.Y = emptyText.rect.Y = title.rect.Bottom + DefaultMargin;
            return uiList.rect.Bottom;
        }

        private ListItem Add()
        {
            var row = Copies.Of(itemTemplate);
            row.Init();
            items.Add(row);
            return row;
        }

        public void Clear()
        {
            // Empties the list first, so that it holds no destroyed rows.
            uiList.Clear();
            foreach (var row in items) TryDestroy(row);
            items.Clear();
        }
    }
}
