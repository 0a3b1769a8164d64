namespace Hufu.Game.Ui;

/// <summary>The state of a skill slot on a hero's page.</summary>
public enum SkillState
{
    /// <summary>The hero already has the skill, although the name suggests the opposite.</summary>
    Lock,

    /// <summary>A locked skill that the hero can unlock later.</summary>
    UnLock,

    /// <summary>The slot is empty. The hero can learn a skill from a book to fill it.</summary>
    AddSkill,
}
