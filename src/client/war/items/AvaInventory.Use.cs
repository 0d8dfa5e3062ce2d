namespace Highmarch.Client;

// How things are used.
public sealed partial class AvaInventory
{
    private readonly Dictionary<int, AvaUseItemRule> m_AvaUseItemRules = [];

    public override void Init()
    {
        if (m_AvaUseItemRules.Count > 0) return;
        foreach (var rule in (AvaUseItemRule[])[new AvaRelocateItemRule(), new AvaBuffItemRule(), new AvaSpeedUpItemRule()])
            foreach (var type in rule.GetIdoneousItemTypes())
                if (!m_AvaUseItemRules.TryAdd(type, rule)) throw new InvalidOperationException($"Ava use item rule '{type}' already exist.");
    }

    public AvaUseItemRule? GetUseItemRule(int type) => m_AvaUseItemRules.GetValueOrDefault(type);

    /// <summary>Whether it can be used now is for the caller to ask.</summary>
    /// <param name="args">Where to, for what moves the outpost.</param>
    public void UseItem(int type, params object[] args)
    {
        var item = GetItem(type) ?? throw new ArgumentException($"Can not found ava item type '{type}'.");
        var rule = GetUseItemRule(type) ?? throw new ArgumentException($"Can not found ava use item rule for item type '{type}'.");
        rule.Use(item, args);
    }
}
