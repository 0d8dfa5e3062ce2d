namespace Highmarch.Client;

/// <summary>The knight who leads a march, to look at; nobody leaves an empty frame.</summary>
public sealed class MarchGeneralItem3 : MarchGeneralItem
{
    public override void SetRowData(object? data)
    {
        Show(data as GeneralInfoVO);
        if (this.data == null) m_starHeroIconFrame?.SetVisible(true);
    }
}
