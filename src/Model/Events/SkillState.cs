namespace Hufu.Game.Ui;

/// <summary>The state of a skill slot on a hero's page.</summary>
public enum SkillState
{
    /// <summary>The hero has the skill.</summary>
    Lock,

    /// <summary>The hero gets the skill later.</summary>
    UnLock,

    /// <summary>The slot is empty. A book can teach a skill for it.</summary>
    AddSkill,
}
