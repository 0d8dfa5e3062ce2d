namespace Highmarch.Client;

public enum MistExpeditionMapSlotStateType
{
    /// <summary>Lies further up the road.</summary>
    Inactive,
    /// <summary>The player can go there next.</summary>
    Active,
    /// <summary>Is chosen, and what waits there is not finished.</summary>
    Select,
    /// <summary>Is won, and its reward waits.</summary>
    Uncomplete,
    /// <summary>Lies behind, or beside the road.</summary>
    Forbid,
}
