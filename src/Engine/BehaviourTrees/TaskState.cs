namespace Dunefall.Engine.BehaviourTrees;

public enum TaskState { Idle, Running, Succeeded, Failed }
