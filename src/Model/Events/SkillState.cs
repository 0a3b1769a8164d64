namespace Hufu.Game.Ui;

/// <summary>The state of a skill slot on a hero's page.</summary>
public enum SkillState
{
    /// <summary>The hero already has the skill, although the name suggests the opposite.</summary>
    Lock,

    /// <summary>The skill is still locked, despite this name. It is unlocked as the hero grows.</summary>
    UnLock,

    /// <summary>The slot is empty. The hero can learn a skill from a book to fill it.</summary>
    AddSkill,
}
