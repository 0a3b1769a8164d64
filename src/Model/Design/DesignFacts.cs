namespace Hufu.Game.Design;

/// <summary>What formulas and finders ask about the running game. The models that know it put their answers here.</summary>
public static class DesignFacts
{
    public static Func<int> PlayerLevel { get; set; } = static () => 0;

    /// <summary>The player's noble rank.</summary>
    public static Func<int> PlayerRank { get; set; } = static () => 0;

    /// <summary>The city where the player's camp stands.</summary>
    public static Func<int> CampCity { get; set; } = static () => 0;

    /// <summary>The platform whose store sells the recharge items.</summary>
    public static Func<int> Platform { get; set; } = static () => 0;
}
