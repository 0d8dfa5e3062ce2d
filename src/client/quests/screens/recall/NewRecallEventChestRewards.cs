using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a chest gave that the player has just claimed, and where on the page it stood.</summary>
public sealed record NewRecallEventChestRewards(RectF form, List<SeasonPassMapReward> rewards);
