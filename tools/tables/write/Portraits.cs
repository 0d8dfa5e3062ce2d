namespace Highmarch.Tables;

/// <summary>The faces that every ruler may choose from. The first one is his who has not chosen yet.</summary>
public static class Portraits
{
    const int First = 1001, Count = 12;

    public static void Write() => Output.Data("ardefaultportrait", Enumerable.Range(0, Count).Select(i =>
        ($"{First + i}", $$"""{"img": "{{(i == 0 ? "player_avatar_default" : $"avatar_{i}")}}"}""")));
}
