namespace Reedhaven;

/// <summary>The animals of the highland. Those up to the marmot are wild, the others live with people.</summary>
public enum HighlandSpecies { Crane, Eagle, Bharal, Marmot, Yak, Sheep, Mastiff }
