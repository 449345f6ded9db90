Console.WriteLine("Tile Hearth");
