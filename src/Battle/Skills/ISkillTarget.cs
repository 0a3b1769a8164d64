namespace Hufu.Battle;

/// <summary>What a skill can choose and act on: a legion or a single fighter.</summary>
internal interface ISkillTarget
{
    /// <summary>Itself, or the fighter's.</summary>
    LegionControllerBase Legion { get; }

    /// <summary>Itself, or the legion's hero.</summary>
    SoldierControllerBase Fighter { get; }

    bool IsAlive { get; }

    /// <summary>Lets a filter tell at a glance whether it has met this one already.</summary>
    int Mark { get; set; }
}
