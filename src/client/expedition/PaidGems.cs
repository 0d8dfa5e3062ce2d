namespace Highmarch.Client;

/// <summary>What the store will tell of bought gems; its own members come first as soon as it has them.</summary>
internal static class PaidGems
{
    extension(Payment store)
    {
        /// <summary>All but the free ones.</summary>
        public long NormalGems => store.DisplayGems - _Global.INT64(GameMain.Instance.getSeed()["player"]?["shadowGems"]);

        public void SetGames(HashObject balances)
        {
            foreach (var (told, name) in ((string, string)[])[("shadowgems", "shadowGems"), ("gems", "gems")])
                if (balances[told] is { } count) GameMain.Instance.getSeed().Make("player", name).Value = _Global.INT64(count);
        }
    }
}
