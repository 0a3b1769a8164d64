namespace Hufu.LocalServer.Quests;

/// <summary>How far the goals have led a ruler.</summary>
internal sealed class GoalProgress : RulerPart
{
    /// <summary>How many chapters lie behind him.</summary>
    public int Chapter { get; set; }
}
