namespace Hufu.Battle;

/// <summary>Something that a skill can target: a legion or a single fighter.</summary>
internal interface ISkillTarget
{
    /// <summary>The legion itself, or the legion of the fighter.</summary>
    LegionControllerBase Legion { get; }

    /// <summary>The fighter itself, or the hero of the legion.</summary>
    SoldierControllerBase Fighter { get; }

    bool IsAlive { get; }

    /// <summary>Set by filters to recognise targets that they have already seen.</summary>
    int Mark { get; set; }
}
