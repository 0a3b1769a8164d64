namespace Hufu.Game.Ui;

/// <summary>The state of a skill slot on a hero's page.</summary>
public enum SkillState
{
    /// <summary>Despite the name, the hero has the skill.</summary>
    Lock,

    /// <summary>Despite the name, the hero doesn't have the skill yet and gets it later.</summary>
    UnLock,

    /// <summary>The slot is empty. A book can teach a skill for it.</summary>
    AddSkill,
}
