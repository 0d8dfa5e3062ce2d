Console.WriteLine("Highmarch");
