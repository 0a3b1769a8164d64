namespace Hufu.Battle;

/// <summary>Something that a skill can target: a legion or a single fighter.</summary>
internal interface ISkillTarget
{
    /// <summary>If the target is a legion, the legion itself. If it is a fighter, the fighter's legion.</summary>
    LegionControllerBase Legion { get; }

    /// <summary>
    /// The fighter that represents the target. For a legion, this is its hero, or one of its soldiers if the hero was too badly wounded to take part.
    /// </summary>
    SoldierControllerBase Fighter { get; }

    bool IsAlive { get; }

    /// <summary>
    /// A number with which a <see cref="FilterBase"/> marks the target, for example to avoid selecting it twice. Each selection uses a new number, so
    /// old marks don't need to be removed.
    /// </summary>
    int Mark { get; set; }
}
